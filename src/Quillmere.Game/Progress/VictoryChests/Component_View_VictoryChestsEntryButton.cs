using System.Numerics;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Progress;

/// <summary>The button that leads to the chests won in levels. It shows each slot's state, and the time of the one that unlocks.</summary>
public sealed class Component_View_VictoryChestsEntryButton : Localized
{
    // One mark for each slot.
    public List<SceneObject> m_victoryChestsReady = [];
    public List<SceneObject> m_victoryChestsIdleLocked = [];
    public List<SceneObject> m_victoryChests_Unlocking = [];

    public Slider slider = null!;
    public Label labelTimer = null!;
    public SceneObject labelNew = null!;
    public SceneObject labelReady = null!;
    public SceneObject icon = null!;

    private static Component_View_VictoryChestsEntryButton? _instance;

    private ChestCountdown _countdown;
    private bool _wasUnlocking;
    private bool _isOnlyTarget;

    /// <param name="shouldShowInLevel">After a win: the button is there for the chest to fly to, and can't be pressed.</param>
    public static void ShowChestHUD(bool shouldShowInLevel)
    {
        if (!_instance.IsAlive())
            return;

        _instance._isOnlyTarget = shouldShowInLevel;
        _instance.ShowRim(!shouldShowInLevel);
        _instance.SceneObject.Active = IsOffered && (shouldShowInLevel || !Game.InAwayLevel);
    }

    public static SceneObject? GetChestTransform() => _instance.OrNone()?.SceneObject;

    private static bool IsOffered =>
        Game.Instance is not null && VictoryChestManager.FeatureIsActive() && LevelDataManager.UnlockedRewardsYet();

    public void Event_Pressed()
    {
        if (!_isOnlyTarget)
            PopupManager.Show("ModalDialog_VictoryChestRoom", PopupAdditionMode.STACK);
    }

    public void UpdateStatus()
    {
        var (hasReady, hasLocked) = (false, false);
        for (var slot = 0; slot < VictoryChestManager.chestCount; slot++)
        {
            var state = VictoryChestManager.chestsInventory[slot].GetState();
            hasReady |= m_victoryChestsReady[slot].Active = state == VictoryChestState.Ready;
            hasLocked |= m_victoryChestsIdleLocked[slot].Active = state == VictoryChestState.Locked;
            m_victoryChests_Unlocking[slot].Active = state == VictoryChestState.Unlocking;
        }

        var isIdle = VictoryChestManager.CanStartUnlocking();
        (labelReady.Active, labelNew.Active) = (isIdle && hasReady, isIdle && hasLocked && !hasReady);
    }

    public override void OnLocalize(bool Force) => _countdown = default;

    internal static void Reset() => _instance = null;

    /// <summary>It waits until the place has loaded and asks for it.</summary>
    protected override void OnCreate() => (_instance, SceneObject.Active) = (this, false);

    protected override void OnEnable() => (_countdown, _wasUnlocking) = (default, false);

    protected override void OnStep()
    {
        UpdateStatus();
        var unlocking = VictoryChestManager.GetChestCurrentlyUnlocking();
        slider.SceneObject.Active = unlocking is not null;
        if (unlocking is not null)
            _countdown.Show(unlocking, slider, labelTimer);
        else if (_wasUnlocking)
            AudioManager.Instance.Play(AudioManager.Instance.SFX_VictoryChest_TimerHitsZero);
        _wasUnlocking = unlocking is not null;
    }

    /// <summary>What looks like a button has to be one: as a mere target it is only the hamper, and fills the room of the rim.</summary>
    private void ShowRim(bool isButton)
    {
        Get<Image>()!.PictureName = isButton ? "button-round" : "";
        icon.LocalScale = isButton ? Vector3.One : new Vector3(1.6f, 1.6f, 1);
    }
}
