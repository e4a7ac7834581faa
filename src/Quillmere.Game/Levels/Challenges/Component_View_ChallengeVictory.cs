/*
 * Shows the reward of the stage just won and lets the player take it once, or pay gems and take it
 * twice. InitFromDefinition fills the dialog; OnOKClicked and OnDoubleRewardsClicked each end in
 * Give and then LeaveAfter, which goes home after a short wait. LeaveAfter also sets uiLocked,
 * which stops a second answer and tells OnDestroy that the dialog has done its work. A dialog
 * destroyed before that may be put back in the queue.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Levels;

/// <summary>Gives the reward of a won challenge, and a second one for gems.</summary>
public sealed class Component_View_ChallengeVictory : Component, IModalDialog
{
    private const float SecondsBeforeLeaving = 0.5f;
    /// <summary>
    /// Longer than the other wait, for the second icon has to appear and both have to slide apart
    /// before the level is left.
    /// </summary>
    private const float SecondsToSeeBoth = 2.5f;
    private const float StepAside = 170;

    public Component_View_DrawnObjectIcon DrawnObjectIcon = null!;
    public Component_View_DrawnObjectIcon DoubledDrawnObjectIcon = null!;
    public Label RewardDescription = null!;
    public Label RewardSubdescription = null!;
    public Label TimeElapsedLabel = null!;
    public Label GemCost = null!;
    public Widget DoubleParticleLocator = null!;

    /// <summary>The buttons, which go once one of them is pressed.</summary>
    public SceneObject Choices = null!;

    private ModalDialogDefinition? _definition;

    /// <summary>The player has decided.</summary>
    public bool uiLocked { get; private set; }

    private static Level? Level => Game.Instance?.CurrentLevel;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        _definition = def;
        // With no stage won, or a stage without a reward, there is nothing to choose: the dialog
        // locks itself and leaves on its own.
        if (Level?.WonStage is not { Reward: { } reward } stage)
        {
            SceneObject.Find("Book")?.Active = false;
            LeaveAfter(SecondsBeforeLeaving);
            return;
        }

        AudioManager.Instance.Play(AudioManager.Instance.SFX_ShowChallengeRewards);
        DrawnObject.CreateIcon_ForView(reward.PrefabName, DrawnObjectIcon, anchorToBottomOfBounds: false);
        GemCost.Text = Digits.Of(stage.RewardDupeCostGems);
        RewardDescription.Text = reward.Name;
        RewardSubdescription.SceneObject.Active = reward.IsAMonsterDef;
        RewardSubdescription.Text = Digits.InReadingOrder(Digits.Of(reward.DragonPower), ScriptLocalization.Get("Script/DragonPower"));
        // Bought time can leave more on the clock than the level's limit, which makes the time
        // taken negative; it is then shown as 0.
        TimeElapsedLabel.Text = Component_View_LevelTimer.FormatTimeSpan(Math.Max(0, HWChallengeLevelController.Instance.TotalTimeTaken));
    }

    /// <summary>Two dialogs that open over it at once drop it from the queue, but only its answer leads out of the level.</summary>
    protected override void OnDestroy()
    {
        // Only a dialog that was filled, not answered and is no longer listed counts as dropped.
        // During a scene change or at the end of the stage it is not queued again, as it is meant
        // to go then.
        var isDropped = !uiLocked && _definition is not null && !PopupManager.ModalDialogs.Contains(_definition);
        if (isDropped && !Game.IsChangingScenes && !Stage.IsEnding)
            PopupManager.Show(_definition!, PopupAdditionMode.ENQUEUE);
    }

    public void OnOKClicked()
    {
        if (uiLocked)
            return;

        // The reward is given before the wait, so it does not depend on the player staying until
        // the level closes.
        Give(copies: 1);
        LeaveAfter(SecondsBeforeLeaving);
    }

    public void OnDoubleRewardsClicked()
    {
        if (uiLocked || Level?.WonStage is not { Reward: { } reward } stage)
            return;

        // Checked before anything is locked, so a player who is short of gems can still press
        // either button afterwards.
        if (!Currencies.CanAfford(CurrencyID.Premium, stage.RewardDupeCostGems))
        {
            Currencies.ShowNotEnoughPremiumCurrency(false, false);
            return;
        }

        // Payment, reward and lock come before the show below, so a second press during the
        // animation neither charges nor gives again.
        Currencies.Charge(CurrencyID.Premium, stage.RewardDupeCostGems);
        Give(copies: 2);
        LeaveAfter(SecondsToSeeBoth);

        DoubledDrawnObjectIcon.SceneObject.Active = true;
        DrawnObject.CreateIcon_ForView(reward.PrefabName, DoubledDrawnObjectIcon, anchorToBottomOfBounds: false);
        // The icons move 170 units in opposite directions, each from where it stands.
        Slide(DoubledDrawnObjectIcon.SceneObject, StepAside);
        Slide(DrawnObjectIcon.SceneObject, -StepAside);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Challenge_DoubleReward);
        Tween.ShakeCamera(2);
        Globals.CreateParticlesOverUI(PrefabDB.kPrefabName_Particles_UIStarSlam, DoubleParticleLocator, DoubleParticleLocator.SceneObject);
    }

    private static void Give(int copies)
    {
        Level!.GiveChallengeReward(copies);
        HWSaveLoad.SaveSoon();
    }

    private void Slide(SceneObject icon, float way) =>
        Stage.Motions.MoveTo(icon, icon.LocalPosition + new Vector3(way, 0, 0), new Pace(0.2f, Ease.InOutQuad) { Local = true });

    private void LeaveAfter(float seconds)
    {
        uiLocked = true;
        Choices.Active = false;
        // The level is looked up when the wait ends, not now; if it has gone by then, nothing
        // happens.
        Globals.Instance.WaitThenDo(seconds, static () => Level?.BringHomeMenuDone());
    }
}
