/*
 * Handles two special eggs. A jeweled egg is offered to the egg bank and rewarded at the tap,
 * while the outcome stays in _actionSuccess until the flight to the bank's button ends and
 * OnJeweledEggReachedUI picks the matching ending. So AddEgg must run before the flight starts. A
 * mystery egg only sets off camera, sound and fireworks.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Behaviours;

// Eggs that are no dragon's: one goes to the bank, one is a feast.
public sealed partial class Component_OnTapBehavior
{
    /// <summary>The bank took the jeweled egg.</summary>
    private bool _actionSuccess;

    /// <summary>The bank pays with a pile of coins for the egg; when it is full, the player still gets the egg's worth.</summary>
    public void CustomCall_JeweledEggTapped()
    {
        _actionSuccess = HWEggBankManager.AddEgg(updateInstantly: false);
        FlyTo(Hud?.Egg_Bank, OnJeweledEggReachedUI);
        if (_actionSuccess)
            DrawnObject.CreateAtPointAndSwoopToFreeCell(
                Globals.CoinFlip() ? "Magic_Coin_4_Root" : "Magic_Coin_5_Root",
                Globals.Vec2(m_owner.DrawnCenter),
                particlesPrefab: PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_ShopBuyImpact));
        else
            Currencies.KeepInCamp(
                CurrencyID.Emblems, Currencies.Credit(CurrencyID.Emblems, m_owner.Definition.GetSellValue(Game.InAnEventArea)));
    }

    public void OnJeweledEggReachedUI()
    {
        // AddEgg ran with updateInstantly false, so the update is confirmed only now that the egg
        // arrives. IsFull is asked after this, so an egg that fills the bank opens its screen and
        // gets the final sound.
        HWEggBankManager.ConfirmUpdate();
        if (Hud is not { Egg_Bank: { } button } hud)
            return;

        var audio = AudioManager.Instance;
        if (_actionSuccess)
        {
            m_owner.TrySetToSetToDying(DeathReasonID.ReachedTarget, instakillOverride: true);
            if (HWEggBankManager.IsFull())
                hud.ShowEggBank();
            audio.Play(HWEggBankManager.IsFull() ? audio.JeweledEggCollectedFinal : audio.JeweledEggCollected);
            Globals.CreateUIParticles(PrefabDB.kPrefabName_JeweledEggHudHitFX, button);
            Tween.ShakeCamera_VerticalImpact();
            return;
        }

        // A refused egg was paid for at the tap, so here it only bounces off. This second flight
        // has no callback, and the egg dies at its end.
        var bank = button.Get<Component_View_EggBankButton>()!;
        bank.ShowFullStatus();
        m_owner.TryFlyToUIAtScreenLocation(bank.BounceOffMarker, hitUICallback: null);
        audio.Play(audio.JeweledEggBounce);
        Globals.CreateUIParticles(PrefabDB.kPrefabName_EggBankHudBounceFX, button);
    }

    public void CustomCall_MysteryEggTapped()
    {
        Tween.ShakeCamera_VerticalImpact();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_LevelComplete_5);
        if (CameraManager.Instance is { } camera)
        {
            camera.CenterAt(m_owner.DrawnX, m_owner.DrawnY);
            Hud?.HWCinematicController?.TryStartCinematic(camera.Position, onTransitionComplete: null, shouldMoveCamera: false, zoom: 2.5f);
            Hud?.HWCinematicController?.EndCinematic(1.5f);
        }

        // The lambda is static and reaches only Globals, so the fireworks do not depend on the egg
        // still being there.
        Globals.Instance.WaitThenDo(1, static () => Globals.Instance.PlayFireworks(2));
        Tween.ShakeCamera_VerticalImpact();
    }
}
