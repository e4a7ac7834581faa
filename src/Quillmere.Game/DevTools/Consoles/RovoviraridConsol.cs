/*
 * Runs one-line cheats typed on the device and shows short answers that fade. A line goes from
 * OnChangeString through RunAction to the registered handlers, of which GetFakePremium is the
 * built-in one. It sends a single word to one Run and a word with a value through TryRun, which
 * creates things, switches tapping or passes a number to the other Run. Without an input field the
 * component is disabled and registers no handler, yet tapEnable can still be read.
 */
using System.Globalization;
using System.IO;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Social;

namespace Quillmere.DevTools;

/// <summary>
/// The command line for devices without a keyboard: one cheat a line. Every tap on the board asks it for <see cref="tapEnable"/>,
/// so it exists in every build, but only a development build gives it a line to type in.
/// </summary>
public sealed class RovoviraridConsol : Singleton<RovoviraridConsol>
{
    private const float SecondsUntilFading = 3;

    public Label? _text;
    public Label? _txtFps;
    public TextField? inputfield;

    /// <summary>Taps on board objects work.</summary>
    public bool tapEnable = true;

    private static readonly Colour _yellow = new(1, 0.92156863f, 0.015686275f, 1);
    private static readonly Colour _red = new(1, 0, 0, 1);
    private static readonly Colour _green = new(0, 1, 0, 1);

    private Action<string>? _run;
    private float _timeShowing;

    /// <summary>
    /// Static, so it does not end with the component; "ndpt" sets it, "ndpf" and Reset clear it.
    /// </summary>
    public static bool CheckDrogonPowerForEvent { get; set; }

    protected override void OnCreate()
    {
        // The topmost object is kept, and with it the whole tree this component sits in.
        SceneObject.Top.SurvivesScenes = true;
        Enabled = inputfield is not null;
        if (Enabled)
            AddAction(GetFakePremium);
    }

    protected override void OnStep()
    {
        _timeShowing += Stage.Clock.UnscaledDelta;
        // Full for three seconds, then fading over one more: 3.5 seconds after ShowText the
        // opacity is 0.5, and from 4 on it is 0.
        _text?.Opacity = Math.Clamp(1 + SecondsUntilFading - _timeShowing, 0, 1);
        _txtFps?.Text = HWUtils.GetFramesPerSecond();
        // Digits skip goals only while no widget has the focus, or typing a number into the field
        // would skip them too. Key 1 stands for goal 0.
        for (var goal = 0; goal < 3 && Stage.Widgets.Pointer.Focus is null; goal++)
            if (Stage.Input.WasPressed(Key.D1 + goal))
                SkipGoal(goal);
    }

    /// <summary>Deletes a file of the data folder and the statistics that go with it; answers its name without the ending.</summary>
    public static string ClearSaveLevel(string namelevel)
    {
        Reports.Info(namelevel);
        var parts = namelevel.Split('.');
        // A name that is not plain deletes nothing, but its first part is still returned.
        if (!DataFolder.IsPlainName(namelevel))
            return parts[0];

        File.Delete(Path.Combine(DataFolder.Path, namelevel));
        // "level3.json" also removes "level3_stats.json". A name without a dot has no such
        // partner, and File.Delete accepts a file that does not exist.
        if (parts.Length > 1)
            File.Delete(Path.Combine(DataFolder.Path, $"{parts[0]}_stats.{parts[1]}"));
        return parts[0];
    }

    /// <summary>Shows in the log what a request to the payment gateway looks like.</summary>
    public static void getr() => Reports.Info(Json.Write(new PaymentRequest()));

    public void AddAction(Action<string> handler) => _run += handler;

    public void RemoveAction(Action<string> handler) => _run -= handler;

    /// <summary>
    /// Handlers run in the order they were added; with none, nothing happens.
    /// </summary>
    public void RunAction(string text) => _run?.Invoke(text);

    public void OnChangeString(string line)
    {
        if (line.Length > 0)
            RunAction(line);
        // The field is emptied after an empty line as well, so the next command starts fresh.
        inputfield?.Text = "";
    }

    public void ShowText(string text, Colour color)
    {
        // Restarts the fading, so a new text is fully visible even if the last one was nearly
        // gone.
        _timeShowing = 0;
        _text?.Text = text;
        _text?.TextColour = color;
    }

    public void GetFakePremium(string line)
    {
        Reports.Info(line);
        var parts = line.Split(' ');
        // Words after the second are ignored. A trailing space, as in "lc ", makes an empty second
        // word, and the line is then dropped without a complaint.
        if (parts.Length == 1)
            Run(line.ToLowerInvariant());
        else if (parts[1].Length > 0 && !TryRun(parts[0].ToLowerInvariant(), parts[1]))
            Complain("value not Convert", _red, warning: "value not Convert");
    }

    internal static void Reset() => CheckDrogonPowerForEvent = false;

    private static void SkipGoal(int place)
    {
        // Without a running level, or with fewer goals than the place asks for, nothing is
        // skipped.
        if (Game.Instance?.CurrentLevel?.Data.ActiveStarGoals is { } goals && place < goals.Count)
            goals[place].Skip();
    }

    private static bool Create(string name)
    {
        // The checks stop at the first that fails, so nothing is created outside a level or home,
        // or for an unknown name. Each refusal, a full board included, reaches the player as the
        // same complaint from GetFakePremium.
        if (!Game.InLevelOrHome || !MatchObjectDefinition.Definitions.ContainsKey(name)
            || DrawnObject.CreateInFreeCell(name, particlesPrefab: null, shakeCameraVerticalImpact: false,
                allowLootOrb: true) is not { } created)
            return false;

        CameraManager.Instance?.SetFollowTarget(created, useGlide: true);
        Reports.Info($"created {name.ToLowerInvariant()}");
        return true;
    }

    private void Run(string command)
    {
        switch (command)
        {
            case "finishgame" or "levelcomplate" or "lc": Game.Instance?.LevelCompleted(); break;
            // The last character gives the place: "sg2" yields '2' - '1', which is 1, the second
            // goal.
            case "sg1" or "sg2" or "sg3": SkipGoal(command[^1] - '1'); break;
            case "ndpt" or "ndpf": CheckDrogonPowerForEvent = command == "ndpt"; break;
            case "csl": break;
            case "sq": SeasonManager.Instance.QuestCheat(); break;
            case "sq2": PortalManager.Instance.QuestCheat(); break;
            case "printlevelstate": LogFoStateLevel.instance?.printList(); break;
            case "unlockalllevels":
                Reports.Info($"{DEBUG.UnlockAllLevels}");
                DEBUG.UnlockAllLevels = true;
                Reports.Info($"{DEBUG.UnlockAllLevels}");
                break;
            case "freepg":
                // FindAll fills the list handed to it; areas without a goal are passed over.
                var areas = new List<Component_FogArea>();
                Stage.FindAll(areas);
                areas.ForEach(static area => area.m_fogGoal?.Skip());
                break;
            default: Complain("Not Found Function", _yellow, warning: "Not Found Function oooo"); break;
        }
    }

    private bool TryRun(string command, string word)
    {
        // Comes before the number is parsed because its word is a name, which keeps the case it
        // was typed in.
        if (command == "create")
            return Create(word);
        // "on" in any case allows taps; any other word forbids them.
        if (command == "tap")
            tapEnable = word.Equals("on", StringComparison.OrdinalIgnoreCase);
        else if (int.TryParse(word, CultureInfo.InvariantCulture, out var number))
            Run(command, number);
        else
            return false;
        return true;
    }

    private void Run(string command, int number)
    {
        switch (command)
        {
            case "getcoin": Set(CurrencyID.Premium); break;
            case "getemblems": Set(CurrencyID.Emblems); break;
            case "getstone": Set(CurrencyID.Stone); break;
            case "getenergy": Set(CurrencyID.Energy); break;
            case "getlife": Set(CurrencyID.Life); break;
            case "timegift": FriendManager.TimeUntilGifting = number; break;
            case "ts": Stage.Clock.Scale = number; break;
            case "adp":
                // The target is the present total plus 10, whatever number was typed. Goals are
                // told afterwards, once the new total stands.
                DrawnObject.CheatDragonPowerTo(DrawnObject.TotalDragonPower + 10);
                GoalManager.DragonPowerChanged();
                break;
            case "dec":
                Currencies.Decreas(-number);
                HWSaveLoad.SaveSoon();
                break;
        }

        // Shares the command and number of the enclosing call, so "getcoin 500" sets the amount to
        // 500, rather than adding it, and shows those words in green.
        void Set(CurrencyID currency)
        {
            Currencies.SetCurrencyAmountForce(currency, number, allowOverflowOfCap: false);
            ShowText(string.Create(CultureInfo.InvariantCulture, $"{command} {number}"), _green);
        }
    }

    /// <summary>
    /// The player reads the text and the log gets the warning, so the two may differ.
    /// </summary>
    private void Complain(string text, Colour colour, string warning)
    {
        ShowText(text, colour);
        Reports.Warning(warning);
    }

    /// <summary>
    /// getr writes an untouched instance, so the defaults below are what it logs.
    /// </summary>
    public sealed class PaymentRequest
    {
        /// <summary>Never the real one, for this record is only ever logged.</summary>
        public string MerchantID = Guid.Empty.ToString();

        public int Amount = 10000;
        public string CallbackURL = "CallbackURL";
        public string Description = " Description";
        public string Mobile = "";
        public string Email = "";
    }
}
