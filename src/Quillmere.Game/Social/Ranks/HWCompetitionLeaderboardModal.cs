/*
 * Shows a ranking in a pooled list. Show sets the scope and switches the object on; OnEnable then
 * clears the view, asks FriendManager and leaves the answer to Answered, which settles the notices
 * and calls Fill. Fill places headers and rows, with HeadersOf deciding which header goes before
 * which score. Both are created once and kept for later openings.
 */
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Online;

namespace Quillmere.Social;

/// <summary>The best camps, of all players or of friends. Headers mark the fifths between the best score and the worst.</summary>
public sealed class HWCompetitionLeaderboardModal : Component
{
    private const int Bands = 5;
    private const int LastBand = 9;

    public SceneObject Spinner = null!;
    public SceneObject Error = null!;
    public SceneObject Empty = null!;
    public Label Title = null!;

    /// <summary>The headers, from the top band down.</summary>
    public List<Template> _leader = [];

    public Template _paternItem = null!;
    public ScrollView _scrollView = null!;

    private static HWCompetitionLeaderboardModal? _instance;

    private readonly List<HWCompetitionLeaderboardItem_View> _pool = [];
    private List<Widget> _lead = [];

    /// <summary>Counts the openings: only the answer to the last one is shown.</summary>
    private int _asked;

    public static HWCompetitionLeaderboardModal? Instance => _instance.OrNone();

    public bool IsGlobal { get; private set; }

    protected override void OnEnable()
    {
        _instance = this;
        if (_lead.Count == 0)
            _lead = _leader.ConvertAll(header => header.Create(_scrollView.content).Get<Widget>()!);
        _lead.ForEach(static header => header.SceneObject.Active = false);
        _pool.ForEach(static row => row.SceneObject.Active = false);
        (Spinner.Active, Error.Active, Empty.Active) = (true, false, false);
        Title.ShowTerm(IsGlobal ? "Social/Ranks_World" : "Social/Ranks_Friends");

        // Kept by this call's Answered: if a second opening raises _asked to 2, a late answer to
        // the first still has 1 and is dropped.
        var asking = ++_asked;
        if (IsGlobal)
            FriendManager.Leaderboard(LoginManager.GetCampScore(), Answered, () => Answered(null));
        else
            FriendManager.LeaderboardFriend(LoginManager.GetCampScore(), Answered, () => Answered(null));

        void Answered(HWUserModel[]? users)
        {
            if (asking != _asked || !this.IsAlive())
                return;

            (Spinner.Active, Error.Active, Empty.Active) = (false, users is null, users is []);
            if (users is not null)
                Fill(users);
        }
    }

    public static void CloseWindow() => Instance?.Hide();

    /// <summary>
    /// IsGlobal is assigned before Active, because OnEnable reads it.
    /// </summary>
    public void Show(bool isGlobal) => (IsGlobal, SceneObject.Active) = (isGlobal, true);

    public void Hide() => SceneObject.Active = false;

    internal static void Reset() => _instance = null;

    /// <summary>The header that comes before each score, if one does.</summary>
    internal static int?[] HeadersOf(int[] scores, int headers)
    {
        // Held as long so that the differences can't overflow; best is at least 0, even when the
        // scores are below it.
        long best = Math.Max(scores.DefaultIfEmpty().Max(), 0);
        var band = (best - scores.DefaultIfEmpty().Min()) / Bands;
        var (before, next) = (new int?[scores.Length], 1);
        foreach (var (i, score) in scores.Index())
        {
            // Expects scores from best to worst. With five headers, 100, 85, 50, 0 make bands of
            // 20: 85 isn't below 80, 50 is below 60 and gets header 2, 0 is below 20 and gets
            // header 4. Headers 1 and 3 are left out.
            if (next >= headers || score >= best - next * band)
                continue;

            // Takes the lowest band the score has fallen into, capped at the last header. Where
            // best and worst differ by less than 5, band is 0 and g reaches 9, so the cap decides.
            before[i] = Math.Min(Enumerable.Range(next, LastBand - next + 1).Last(g => score < best - g * band), headers - 1);
            next = before[i]!.Value + 1;
        }

        return before;
    }

    private void Fill(HWUserModel[] users)
    {
        const float Top = 420, RowHeight = 105;
        ShowAt(_lead[0], Top + 107);
        // Headers and rows share the count in placed, 105 apart: the first row stands at 420, the
        // second at 315, and a header before the third takes 210 and pushes that row to 105.
        var (headers, placed) = (HeadersOf([.. users.Select(static user => user.Score)], _lead.Count), 0);
        foreach (var (i, user) in users.Index())
        {
            if (headers[i] is { } header)
                ShowAt(_lead[header], Top - RowHeight * placed++);
            if (i == _pool.Count)
                _pool.Add(_paternItem.Create(_scrollView.content).Get<HWCompetitionLeaderboardItem_View>()!);
            ShowAt(_pool[i], Top - RowHeight * placed++);
            _pool[i].Init(user, i + 1);
        }

        _scrollView.ResetPosition();

        static void ShowAt(Component part, float y)
        {
            part.SceneObject.Active = true;
            part.PlaceAt(y);
        }
    }
}
