using System.Globalization;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Interface;

/// <summary>The face of a goal's button: what is wanted, and how much of it is done.</summary>
public sealed class GoalSlot : Localized
{
    /// <summary>Longer counts don't fit beside the star, and are shown as a share.</summary>
    private const int LargestCount = 99;

    public int index;

    /// <summary>The kind of goal: large by itself, small beside a thing that it is about.</summary>
    public Image sign = null!;

    public Image smallSign = null!;
    public Component_View_DrawnObjectIcon thing = null!;
    public Label? count;

    /// <summary>Asks for a tap, which leads on to the next goal of the chain.</summary>
    public SceneObject? goOn;

    private Goal? _goal;
    private int _done;

    /// <summary>The picture of a kind of goal; empty where the thing says it all.</summary>
    public static string SignOf(GameActionTypeID kind) => kind switch
    {
        GameActionTypeID.Match => "goal-merge",
        GameActionTypeID.Match5Plus => "goal-merge-five",
        GameActionTypeID.MatchOnDeadLand or GameActionTypeID.HealDeadLandWithMatch => "goal-merge-on-grey",
        GameActionTypeID.HealLandCell or GameActionTypeID.HaveHealedLand => "goal-wake-land",
        GameActionTypeID.HealAllLand => "goal-wake-all",
        GameActionTypeID.HarvestFrom or GameActionTypeID.DropDragonOn => "goal-harvest",
        GameActionTypeID.KillRivedirs or GameActionTypeID.DestroyFromNoHP => "goal-fight",
        GameActionTypeID.Activate => "goal-tap",
        GameActionTypeID.Score => "icon-score",
        GameActionTypeID.DragonPower => "icon-power",
        GameActionTypeID.DieFromTimeout => "icon-clock",
        _ => "",
    };

    /// <summary>A goal that is about no thing in particular is shown by its sign alone.</summary>
    public static bool ShowsThing(Goal goal) => goal.HasIcon
        && (goal.PrefabName.Length > 0 || goal.TargetCategory is not (CategoryID.NONE or CategoryID.ANY)
            || SignOf(goal.GoalType).Length == 0);

    /// <summary>The plate hangs out of the slot's box, and is what asks for a tap when a goal is done.</summary>
    public void PlateTapped() => Get<Button>()!.Tapped?.Invoke();

    public override void OnLocalize(bool Force) => _goal = null;

    protected override void OnEnable() => OnStep();

    protected override void OnStep()
    {
        if (GoalManager.StarGoals is not { } goals || index >= goals.Count)
            return;

        var goal = goals[index];
        if (goal != _goal)
            ShowPictures(goal);
        else if (goal.TimesDoneSoFar == _done)
            return;

        (_goal, _done) = (goal, goal.TimesDoneSoFar);
        var (done, needed) = (Math.Min(_done, goal.TimesToComplete), goal.TimesToComplete);
        count?.Text = CPRConverter.GetNumberByLocalize(needed > LargestCount
            ? string.Create(CultureInfo.InvariantCulture, $"{100L * done / needed}{(LocalizeDetect.IsRight2Left ? '٪' : '%')}")
            : string.Create(CultureInfo.InvariantCulture, $"{done}/{needed}"));
    }

    private void ShowPictures(Goal goal)
    {
        var kind = SignOf(goal.GoalType);
        var showsThing = ShowsThing(goal);
        thing.SceneObject.Active = showsThing;
        if (showsThing)
            DrawnObject.CreateIcon_ForView(goal.IconPrefabName, thing, anchorToBottomOfBounds: false, removeParticleSystems: true);

        sign.SceneObject.Active = !showsThing;
        smallSign.SceneObject.Active = showsThing && kind.Length > 0;
        sign.PictureName = smallSign.PictureName = kind.Length > 0 ? kind : "star-full";
        goOn?.Active = DrawnObject.CurrentLevel?.Data.HasUncompletedGoals(goal.ChainID) == true;
    }
}
