using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Features.CampAndChill;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Behaviours;

/// <summary>Does what a tap on its object does. It comes with the first tap and goes with the last.</summary>
public sealed partial class Component_OnTapBehavior : Component
{
    /// <summary>Things that one orb takes.</summary>
    private static readonly RangeI _lootOrbCapacity = new(1, 5);

    /// <summary>Also those for which there was no room at the last tap: the next one goes on with them.</summary>
    public int m_lootLeftToDrop { get; private set; }

    /// <summary>False after a tap that found no room.</summary>
    public bool m_tapBehaviorSuccess { get; private set; } = true;

    public DrawnObject m_owner { get; private set; } = null!;

    private OnTapBehaviorDefinition Behavior => m_owner.Definition.TapBehavior!;

    private bool HasUsedAllTaps => !m_owner.HasTapsAvailable;

    /// <summary>Does one tap, which has been taken from the object's taps already.</summary>
    public void Tap()
    {
        if (Game.InAnEventArea_Type2_ScorePuzzle && m_owner.Definition.PrefabName != "ScorePuzzle_Generator")
            return;

        RememberChestForRating();
        if (Behavior.CreateOnTap is not null && m_tapBehaviorSuccess)
            m_lootLeftToDrop = Behavior.CreationCount_Range.Random();
        m_tapBehaviorSuccess = true;
        if (Behavior.CreateOnTap is not null)
            DropLoot();

        AudioManager.Instance.PlayAt(m_owner.OnTapAudioOverride ?? Behavior.AudioClip, m_owner.DrawnObjectPosition);
        if (Behavior.OnTapParticles is { } particles)
            Globals.CreateFromPrefabAt(particles, m_owner.DrawnObjectPosition);
        Behavior.Event_CustomTapFunction?.Invoke(this);
        if (m_tapBehaviorSuccess)
            ShowSuccess();
        CheckForDoneWithAllTaps();
    }

    /// <summary>Gives back the tap for which there was no room.</summary>
    public void RefundATap()
    {
        if (m_owner.Definition.InfiniteTaps)
            return;

        FloatingText.CreateInfoText(ScriptLocalization.Get("Script/Info_NotEnoughSpace"), InfoTextColorID.Red, m_owner);
        TomeTip.ShowGameTip(GameTipTypeID.Tip_LandFull);
        GiveTapBack();
    }

    public void CheckForDoneWithAllTaps()
    {
        if (!HasUsedAllTaps)
            return;

        if (Behavior.DieOnTap)
            m_owner.TrySetToSetToDying(DeathReasonID.Tapped);
        Destroy();
    }

    protected override void OnCreate() => m_owner = Get<DrawnObject>()!;

    private void DropLoot()
    {
        if (!Behavior.UseLootOrb)
        {
            DropLoot_NotInOrbs();
            return;
        }

        DropLoot_UseLootOrbs();
        CampAndChillManager.Instance.CheckItemForPoints(m_owner);
    }

    private void GiveTapBack()
    {
        m_owner.m_tapsLeft++;
        m_owner.m_tapVisualizer.OrNone()?.TapAmountChanged();
        m_owner.RefreshShrinkScaleFromTapOrHarvest();
    }

    private void ShowSuccess()
    {
        GameActionHandler.RegisterAction(GameActionTypeID.Activate, m_owner);
        Get<ChestLid>()?.Open();
        if (m_owner.m_tapsLeft > 0)
            ObjectAnim.PlayTapBehaviorJitter(m_owner);
        m_owner.m_tapVisualizer.OrNone()?.TapAmountChanged();
    }

    /// <summary>Whoever has opened this chest is asked later whether the game is any good.</summary>
    private void RememberChestForRating()
    {
        if (Game.Instance is not { m_currentScene: SceneID.Scene_Level } || m_owner.Definition.PrefabName != "Home_Chest_1")
            return;

        ChestRating.ChestOpened();
        Reports.Info("ChestRateBool Set");
    }
}
