/*
 * Presents the daily pass in a window: days collected, missed and left, and the gems for each day.
 * Show fills in the texts from DailyPass.Instance, starts the transition and lets particles burst
 * over the window. It only reads the pass; nothing is credited here.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>Shows the gems of the day, and how the pass stands.</summary>
public sealed class Component_View_ModalCollectDailyGems : Component
{
    public Component_View_UITransition m_transitioner = null!;
    public Component_View_DrawnObjectIcon m_giantGemIcon = null!;
    public Widget m_burstParticlesInFrontOfThis = null!;
    public Label BodyText = null!;
    public Label Label_PlusGems = null!;
    public SceneObject Label_CollectionComplete = null!;
    public SceneObject Label_ComeBackTomorrow = null!;

    protected override void OnStart() =>
        DrawnObject.CreateIcon_ForView(PrefabDB.kPrefabName_View_PremiumDrawnIconGem, m_giantGemIcon, anchorToBottomOfBounds: false);

    public void Show()
    {
        // Fills the texts before the window appears. Without a pass SetInfo returns early, yet the
        // window still opens, with the texts it had.
        SetInfo();
        m_transitioner.Show();
        Globals.CreateParticlesOverUI(
            PrefabDB.kPrefabName_Particles_GemExplosion, m_burstParticlesInFrontOfThis, m_burstParticlesInFrontOfThis.SceneObject);
    }

    /// <summary>
    /// Exactly one of the two closing labels is active afterwards: with 0 days left the collection
    /// is complete, with 1 or more the player is to come back.
    /// </summary>
    public void SetInfo()
    {
        if (DailyPass.Instance is not { } pass)
        {
            ErrorSink.Report("Trying to set info for a Daily Vodere Dado collect window, but DailyPass.Instance is null.");
            return;
        }

        BodyText.Text = ScriptLocalization.Format("Script/Dialog_CollectDailyGems_Body", pass.DaysCollected, pass.DaysMissed,
            pass.DaysLeftToCollect);
        Label_PlusGems.Text = ScriptLocalization.Format("Store/Pass_PlusGems", pass.GemsPerDay);
        (Label_CollectionComplete.Active, Label_ComeBackTomorrow.Active) = (pass.DaysLeftToCollect < 1, pass.DaysLeftToCollect > 0);
    }

    public void Event_OkayClicked() => m_transitioner.Hide();
}
