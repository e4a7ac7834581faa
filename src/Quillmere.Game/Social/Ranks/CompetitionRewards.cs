/*
 * Draws lives and rewards with four independent components. Currency_Lives and the leaderboard
 * prize look for changes themselves at each step, one in the currency, the other in the scroll
 * position. The welcome prize and the wheel's field change when their methods are called, and both
 * get their picture through DrawnObject.CreateIcon_ForView.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Social;

// Small parts of the retired competitions that still work, though no screen has them.

/// <summary>Shows how many lives the player has.</summary>
public sealed class Currency_Lives : Component
{
    /// <summary>
    /// Null until the first drawing, so that zero lives are written too.
    /// </summary>
    private int? _shown;

    protected override void OnStep()
    {
        // Without a label the right side isn't evaluated, so _shown keeps its value and the next
        // step tries again.
        if (_shown != Currencies.Life)
            Get<Label>()?.Text = Digits.Of((_shown = Currencies.Life).Value);
    }
}

/// <summary>Shows the prize of a tier only while the list is scrolled to it.</summary>
public sealed class HWCompetitionLeaderboardRewardItem_View : Component
{
    /// <summary>
    /// Indexed by tier, bounds included, in the negated scroll offset. The windows overlap: an
    /// offset of 300 gives -300, which hides tier 0 and shows 1 to 4.
    /// </summary>
    private static readonly (float From, float To)[] _windows = [(-120, 920), (-305, 750), (-540, 505), (-850, 194), (-1230, -177)];

    public int tier;

    private Component_View_DrawnObjectIcon? _icon;
    private ScrollView? _list;
    private bool _isInitialized;

    protected override void OnStart() => (_icon, _list) =
        (SceneObject.FindBelow<Component_View_DrawnObjectIcon>(includeInactive: true), SceneObject.FindAbove<ScrollView>());

    protected override void OnStep()
    {
        // Until Init has run, or without a list above, the icon stays as it is; a tier outside 0
        // to 4 has no window and is shown at any offset.
        if (_isInitialized && -_list?.Offset.Y is { } y)
            _icon?.SceneObject.Active = tier is < 0 or > 4 || (y >= _windows[tier].From && y <= _windows[tier].To);
    }

    public void Init() => _isInitialized = true;
}

/// <summary>A prize with its name and number, and after the end the tier that it was won in.</summary>
public sealed class Component_View_CompetitionWelcomeRewardItem : Component
{
    private static readonly string[] _tiers = ["Diamond", "Platinum", "Gold", "Silver", "Bronze"];

    public Component_View_DrawnObjectIcon icon = null!;
    public Label nameLabel = null!;
    public Label countLabel = null!;
    public SceneObject? highlight;
    public Image? header;
    public Image? arrow;
    public Label? headerLabel;
    public Label? positionLabel;

    public void Init(string rewardId, int itemCount, bool isHighlighted)
    {
        DrawnObject.CreateIcon_ForView(rewardId, icon, anchorToBottomOfBounds: false, removeParticleSystems: true);
        (nameLabel.Text, countLabel.Text) = (MatchObjectDefinition.Definitions[rewardId]?.Name ?? "", $"X{Digits.Of(itemCount)}");
        highlight?.Active = isHighlighted;
    }

    public void InitForEventOver(string rewardId, int itemCount, int position, int level)
    {
        Init(rewardId, itemCount, isHighlighted: false);
        // Level 0 is Diamond, and levels beyond the list are held to its ends: 7 gives Bronze. The
        // word becomes part of the picture names and the term, so it must match them.
        var tier = _tiers[Math.Clamp(level, 0, _tiers.Length - 1)];
        header?.PictureName = $"LeaderboardTierLabel{tier}";
        arrow?.PictureName = $"LeaderboardTierLabel{tier}Point";
        headerLabel?.ShowTerm($"Script/Competition_Dec_2017_Tier_{tier}");
        positionLabel?.Text = Digits.Of(position);
    }
}

/// <summary>A field of the wheel of prizes.</summary>
public sealed class Component_View_StickyRewards_Item : Component
{
    public Component_View_DrawnObjectIcon icon = null!;
    public SceneObject highlight = null!;

    public void SetHighlight(bool on)
    {
        highlight.Active = on;
        // A further call with true punches the icon again, even if the highlight is already on.
        if (on)
            Stage.Motions.PunchScale(icon.SceneObject, new Vector3(0.3f, 0.3f, 0), new Pace(0.5f));
    }

    public void SetRewardIcon(string rewardId) =>
        DrawnObject.CreateIcon_ForView(rewardId, icon, anchorToBottomOfBounds: false, removeParticleSystems: true);
}
