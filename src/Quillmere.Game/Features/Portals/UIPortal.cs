/*
 * Keeps the portal's sight in the camp in step with PortalManager. Wake opens the doorway and
 * raises the manager's NewQuest flag; Refresh then updates level and markers and moves the quest's
 * parts along by adding up clock time. ShowSlide lowers the flag again, so a new quest restarts
 * the slides just once.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Texts;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Portals;

public enum PortalState { None, Lock, Ready }

/// <summary>The door off the camp. Its doorway shows the parts of the quest in turn, or that something waits.</summary>
public sealed class UIPortal : SleepingSight
{
    /// <summary>All that only an open portal shows.</summary>
    public SceneObject doorway = null!;

    public TextRenderer portalLevel = null!;
    public SceneObject questCompleteMarker = null!;
    public SceneObject upgradeMarker = null!;
    public SpriteRenderer questSprite = null!;
    public SpriteRenderer questShadow = null!;
    public List<UIPortalIcon> icons = [];

    /// <summary>
    /// Minus one until a level has been shown, so that the first one appears without the animation
    /// for an upgrade.
    /// </summary>
    private int _levelShown = -1;
    private int _slide;
    private float _slideSeconds;

    public PortalState State => IsLocked ? PortalState.Lock : PortalState.Ready;

    protected override IPowerLocked Feature => Manager;

    protected override string Headline => "Portal/Unlocked";

    private static PortalManager Manager => PortalManager.Instance;

    protected override void Refresh()
    {
        base.Refresh();
        if (!doorway.Active)
            return;

        if (_levelShown != Manager.PlayerPortalData.PortalStep)
            ShowLevel(Manager.PlayerPortalData.PortalStep);
        questCompleteMarker.Active = Manager.QuestComplete;
        // A finished quest goes first, so the two markers are never on together.
        upgradeMarker.Active = !Manager.QuestComplete && Manager.IsReadyToUpgrade(Manager.ActiveStep);

        // The check for parts also protects ShowSlide, which takes the remainder by their number
        // and would divide by zero.
        var asks = !Manager.QuestComplete && !Manager.IsPortalComplete() && Manager.ActiveQuest.Quests.Length > 0;
        if (!(questSprite.SceneObject.Active = asks))
            icons.ForEach(static icon => icon.SceneObject.Active = false);
        else if (Manager.NewQuest)
            ShowSlide(0);
        else if ((_slideSeconds += Stage.Clock.Delta) >= Manager.CurrentPortal!.questItemSwitchTime)
            ShowSlide(_slide + 1);
    }

    protected override void Wake()
    {
        base.Wake();
        (doorway.Active, Manager.NewQuest) = (true, true);
    }

    protected override void Introduce() => FeaturePopup.Show<PortalTutorial>(PopupType.PortalTutorial)?.Initialize();

    /// <summary>The popup closes on an upgrade, so it is the door that shows it.</summary>
    private void ShowLevel(int step)
    {
        if (_levelShown >= 0)
            ObjectAnim.PlayNewObjectAppear(Thing);
        (_levelShown, portalLevel.Text) = (step, Digits.Plain(step + 1));
    }

    private void ShowSlide(int slide)
    {
        // Wraps round at the end: with three parts, slide 3 becomes 0.
        var parts = Manager.ActiveQuest.Quests;
        (_slide, _slideSeconds, Manager.NewQuest) = (slide % parts.Length, 0, false);
        questSprite.ShowKind(parts[_slide].QuestPrefabName);
        questShadow.Picture = questSprite.Picture;
        // Relies on upgradeMarker being set already, which is why Refresh sets the markers before
        // it chooses a slide.
        foreach (var icon in icons)
            icon.Initialize(parts[_slide], show: !upgradeMarker.Active);
    }
}
