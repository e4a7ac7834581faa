/*
 * Adds a locked state to a shop card, from shadowed ware through tapping it open to buying it. A
 * subclass stores its definition, exposes it as Row and then calls Fill, which draws the ware and
 * runs UpdateInfo. UpdateInfo brings the texts, the cost, the buttons and the locked look in line
 * with Row. Event_Pressed decides by Row whether a tap does nothing, unlocks the ware or begins a
 * purchase.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Economy;

/// <summary>A card that shows only a shadow of its ware until the player has the stars for it and taps it open.</summary>
public abstract class CatalogueCard : ShopCard
{
    public SceneObject UnlockedLook = null!;
    public SceneObject LockedLook = null!;
    public Button TapToUnlock = null!;
    public Label UnlockStars = null!;
    public Label UnlockText = null!;

    /// <summary>
    /// The look now on screen, false at first, so the card is expected to start out in its unlocked
    /// look.
    /// </summary>
    private bool _looksLocked;

    protected internal abstract CatalogueWare Row { get; }

    protected override Ware Ware => Row;

    protected abstract SoundClip? Fanfare { get; }

    public override void UpdateInfo()
    {
        DescribeWare();
        UpdateLockedState();
        UpdateCost();
        Allow(Row.Unlocked && CanTry);
        (TapToUnlock.SceneObject.Active, TapToUnlock.IsUsable) = (Row.ReadyToUnlock, !IsBlocked);
        UnlockStars.Text = $"{Digits.Of(LevelDataManager.TotalStarsEarned)}/{Digits.Of(Row.StarsToUnlock)}";
        UnlockText.SceneObject.Active = !Row.ReadyToUnlock;
    }

    public void UpdateLockedState()
    {
        // The two are opposites when the look is already right: a card that looks locked (true)
        // with a row not unlocked (false) differs and returns here.
        if (_looksLocked != Row.Unlocked)
            return;

        _looksLocked = !Row.Unlocked;
        (LockedLook.Active, UnlockedLook.Active) = (_looksLocked, !_looksLocked);
        if (!_looksLocked)
        {
            // The old icon may still wear the black material, so it is removed and drawn afresh.
            ItemIcon.DrawnObj?.DestroyDrawnObject_UI_Icon();
            ShowWare();
        }
        else if (ItemIcon.DrawnObj?.Root is { } icon)
        {
            Globals.SetMaterialOnAll(icon, Globals.HSV_BLACK_Material, MaterialTypeID.SharedMaterial, MaterialTypeID.SharedMaterial);
        }
    }

    public override void Event_Pressed()
    {
        if (Row.Locked || IsBusy)
            return;

        if (Row.ReadyToUnlock)
            Unlock();
        else
            BeginPurchase();
    }

    protected void Fill()
    {
        ShowWare();
        Rays.Active = Row.Unlocked && IsRare;
        UpdateInfo();
    }

    private void Unlock()
    {
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Unlock);
        AudioManager.Instance.Play(Fanfare);
        // Must come before UpdateInfo, which reads the row's state again to redraw the card.
        ShopSaveManager.NewUnlockActivated(Row.SaveID);
        UpdateInfo();
        Globals.CreateParticlesOverUI(PrefabDB.kPrefabName_Particles_ChestUnlock, Name, Name.SceneObject);
        Currencies.UpdateShopPips();
    }
}
