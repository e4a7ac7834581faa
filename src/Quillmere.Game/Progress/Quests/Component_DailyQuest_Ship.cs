/*
 * Keeps the ship in step with the current quest by asking DailyQuestManager on each step. When a
 * quest comes, ComeOrGo shows the ship, plays its arrival and creates the progress sign above it;
 * when the quest goes, it hides the ship and destroys the sign. While a quest lasts, ShowQuest
 * copies its state to the sign. A ship drawn as an icon skips all this.
 */
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Motion;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Progress;

/// <summary>Rivu's ship, which is there while she asks a favour. Between favours only a curl of steam marks its place.</summary>
public sealed class Component_DailyQuest_Ship : Component
{
    public SceneObject newQuestIndicator = null!;
    public DrawnObject drawnObject = null!;
    public SpriteRenderer shipRenderer = null!;
    public Area shipCollider = null!;

    /// <summary>All that is seen with the ship.</summary>
    public SceneObject[] rivu = [];

    public SceneObject vortexOff = null!;
    public SceneObject vortexOn = null!;

    private const float SecondsBeforeArrival = 1.5f;
    private const float SecondsOfArrival = 2;
    private const float HeightOfSign = 1.5f;

    /// <summary>
    /// Set by the first step that gets as far as the check, so a ship compares itself with the
    /// others once.
    /// </summary>
    private bool _checkedForDupes;

    public Component_View_DailyQuest_Progress? progressPopup { get; private set; }

    private static DailyQuestManager? Quests => Game.Instance?.DailyQuestManager;

    protected override void OnCreate() => SetVisible(Quests?.HasQuest == true);

    protected override void OnStart()
    {
        vortexOff.LocalScale = vortexOn.LocalScale = new Vector3(0.5f);
        // A ship that is still hidden gets its sign later, from ComeOrGo.
        if (shipRenderer.Enabled && !drawnObject.IsIcon)
            CreateProgressPopup();
    }

    protected override void OnStep()
    {
        if (Quests is not { } quests || drawnObject.IsIcon || TryLeaveAsDupe(quests))
            return;

        // The renderer's state doubles as the memory of what was last shown. If it differs from
        // HasQuest, a quest has come or gone since the last step.
        if (shipRenderer.Enabled != quests.HasQuest)
            ComeOrGo(quests.HasQuest);
        else if (quests.HasQuest)
            ShowQuest(quests);
    }

    /// <summary>
    /// The sign hangs below the board's UI root and not below the ship, so it would outlive the
    /// ship if it were not destroyed here.
    /// </summary>
    protected override void OnDestroy() => DestroyProgressPopup();

    public void PlaySpawnAnimation()
    {
        var root = drawnObject.m_root!;
        // The animation may be started again while it runs, and the old scaling would work against
        // the new one.
        Stage.Motions.Stop(root);
        root.LocalScale = Vector3.Zero;
        Stage.Motions.ScaleTo(root, Vector3.One, new Pace(SecondsOfArrival, Ease.OutCubic) { Delay = SecondsBeforeArrival });
        StartRoutine(IntroduceRivu());
    }

    private static IEnumerator<Wait> IntroduceRivu()
    {
        // Waits 1.5 + 2 = 3.5 seconds, the delay and length of the scaling, and then until no
        // popup is open, so that the tip does not cover one.
        yield return Wait.Seconds(SecondsBeforeArrival + SecondsOfArrival);
        while (Component_View_IsModal.AreAnyPopupsShowing())
            yield return Wait.NextFrame;
        TomeTip.ShowGameTip(GameTipTypeID.Tip_QuestGiver);
    }

    /// <summary>A camp keeps only its first ship.</summary>
    private bool TryLeaveAsDupe(DailyQuestManager quests)
    {
        var isDupe = !_checkedForDupes && quests.GetShip() is { } first && first != drawnObject;
        _checkedForDupes = true;
        if (isDupe)
            drawnObject.DestroyDrawnObject(DeathReasonID.Error);
        // True ends the step of the caller, which must not go on with a ship that has just been
        // destroyed.
        return isDupe;
    }

    private void SetVisible(bool isVisible)
    {
        shipRenderer.Enabled = shipCollider.Enabled = vortexOn.Active = isVisible;
        vortexOff.Active = !isVisible;
        // Quests may be null here, but it is read for a visible ship alone, and both callers take
        // visibility from a quest that exists.
        newQuestIndicator.Active = isVisible && Quests!.ShouldShowNotLookedIndicator;
        foreach (var part in rivu)
            part.Active = isVisible;
    }

    private void ComeOrGo(bool comes)
    {
        SetVisible(comes);
        // The old sign goes in both directions, so an arriving ship does not end up with two.
        DestroyProgressPopup();
        if (!comes)
            return;

        PlaySpawnAnimation();
        CreateProgressPopup();
    }

    private void ShowQuest(DailyQuestManager quests)
    {
        newQuestIndicator.Active = quests.ShouldShowNotLookedIndicator;
        if (progressPopup.OrNone() is not { } sign)
            return;

        var wasShown = sign.SceneObject.Active;
        sign.SceneObject.Active = quests.ShouldShowProgressIndicator;
        if (!quests.ShouldShowProgressIndicator)
            return;

        // The icon is set when the sign turns from hidden to shown. A new quest clears
        // playerHasLookedAtQuest, which hides the sign, so the next showing picks up the new kind.
        if (!wasShown)
            sign.SetIcon(quests.GetRequestItemPrefab());
        sign.ToggleGiveButton(quests.ShouldShowCollectItemsButton);
        sign.SetProgress(quests.GetCollectedItemCount(), quests.GetRequestItemCount());
    }

    private void CreateProgressPopup()
    {
        // Without a root or a template there is no sign, and ShowQuest then updates just the
        // indicator.
        if (Board.InWorldUIRoot is not { } root || PrefabDB.GetPrefab(PrefabDB.kPrefabName_DailyQuest_ProgressOverlay) is not { } template)
            return;

        var sign = template.Create(root);
        sign.SetLayer(root.Layer);
        sign.LocalScale = Component_ProgressMeter.k_ViewtoWorldProgressMeterScale * 2;
        sign.Position = new Vector3(drawnObject.X, drawnObject.Y + HeightOfSign, 0);
        // Starts hidden, which makes the first showing in ShowQuest count as a change and set the
        // icon.
        sign.Active = false;
        progressPopup = sign.Get<Component_View_DailyQuest_Progress>();
    }

    private void DestroyProgressPopup()
    {
        progressPopup.OrNone()?.SceneObject.Destroy();
        progressPopup = null;
    }
}
