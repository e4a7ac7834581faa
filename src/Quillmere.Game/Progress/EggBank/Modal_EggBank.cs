/*
 * Shows the eggs, the progress towards the mystery egg and the price, and sells the contents for
 * gems. While open it listens to HWEggBankManager.Updated, and OnEggBankUpdated redraws from the
 * manager, so no count is kept here. OnOpenBank hides the panel and asks for confirmation:
 * cancelling shows it again, while CompletePurchase charges the price, empties the bank into a
 * package and sends that to the board.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Timelines;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>The panel of the egg bank: looking into the eggs is free, taking them home costs gems.</summary>
public sealed class Modal_EggBank : Component
{
    public Label mysteryEggLabel = null!;
    public Label openBankCostLabel = null!;
    public Button openBankButton = null!;
    public Widget mysteryEggContainer = null!;
    public UI_HorisontalList EggList = null!;
    public UI_HorisontalList ProgressBarList = null!;
    public Component_View_UITransition Transition = null!;
    public Component_View_DrawnObjectIcon MysteryEggIcon = null!;
    public Component_View_DrawnObjectIcon RivuAnimatedIcon = null!;

    /// <summary>Rises over the cushions when an egg has opened.</summary>
    public Label FoundLabel = null!;

    /// <summary>
    /// Made by the first Show and kept for later ones; OnEggBankUpdated switches it on while the
    /// bank is full.
    /// </summary>
    public SceneObject? MysteryEggFx { get; private set; }

    private static MatchObjectDefinition Package => MatchObjectDefinition.Definitions[PrefabDB.kPrefabName_EggBank]!;

    /// <summary>
    /// Covers a panel that is disabled without Hide. The event is static and would go on calling
    /// it; removing a handler that is already gone does nothing.
    /// </summary>
    protected override void OnDisable() => HWEggBankManager.Updated -= OnEggBankUpdated;

    public void Show()
    {
        Transition.Show();
        // Announce leaves the label on, so a text from an earlier showing is put away here.
        FoundLabel.SceneObject.Active = false;
        DrawnObject.CreateIcon_ForView(
            PrefabDB.kPrefabName_EggBankMystery, MysteryEggIcon, anchorToBottomOfBounds: true, removeParticleSystems: true);
        MysteryEggFx ??= Globals.CreateParticlesOverUI(
            PrefabDB.kPrefabName_EggBankMysteryActive_InBankFX, mysteryEggContainer, mysteryEggContainer.SceneObject);
        DrawnObject.CreateIcon_ForView(PrefabDB.kPrefabName_RivuIdle, RivuAnimatedIcon, anchorToBottomOfBounds: true,
            removeParticleSystems: true, sortOrderRemapType: SortOrderTransferTypeID.RemapTo1AsMinimum);
        HWEggBankManager.Updated -= OnEggBankUpdated; // it may be open already
        HWEggBankManager.Updated += OnEggBankUpdated;
        AudioManager.Instance.Play(AudioManager.Instance.OpenedEggBank);
        // The event reports just changes, so the present state is drawn once by hand.
        OnEggBankUpdated();
    }

    public void Hide()
    {
        HWEggBankManager.Updated -= OnEggBankUpdated;
        Transition.Hide();
    }

    public void OnEggBankUpdated()
    {
        // The list has MaxEggs entries whatever the bank holds, as GetEggAt gives null past the
        // last egg. With two eggs the cushions get two eggs and four nulls, and the bar two filled
        // steps and four empty ones.
        var eggs = Enumerable.Range(0, HWEggBankManager.MaxEggs).Select(HWEggBankManager.GetEggAt).ToList();
        EggList.SetData(eggs);
        ProgressBarList.SetData(eggs.ConvertAll(static egg => egg is not null));
        MysteryEggFx?.Active = HWEggBankManager.IsFull();
        mysteryEggLabel.Text = HWEggBankManager.IsFull()
            ? ScriptLocalization.Get("Script/EggBank_Modal_MysteryBody_B")
            : ScriptLocalization.Fill("Script/EggBank_Modal_MysteryBody_A",
                Digits.Of(HWEggBankManager.GetRemainingEggCountForMysteryEgg()));
        openBankCostLabel.Text = Digits.Plain(HWEggBankManager.GetCost());
        // Eggs that are unopened or undecided must be dealt with first, because the sale packs the
        // names as they stand.
        openBankButton.IsUsable = !HWEggBankManager.HasUnopenedEggs() && !HWEggBankManager.HasDecisionEggs();
        openBankButton.Reason = ScriptLocalization.Get("Script/EggBank_Modal_TapJeweledEggs");
    }

    public void Announce(string text)
    {
        (FoundLabel.Text, FoundLabel.SceneObject.Active) = (text, true);
        // Played after the label has been activated above.
        FoundLabel.Get<Timeline>()?.Play("Rise");
    }

    public void OnOpenBank()
    {
        // Hiding also ends the subscription, so the panel isn't redrawn until CancelPurchase calls
        // Show.
        Hide();
        PopupManager.Show(
            ModalDialogDefinition.Presets.PurchaseConfirmation(
                ScriptLocalization.Get("Script/Dialog_ConfirmPurchase_Header"),
                ScriptLocalization.Get("Script/Dialog_ConfirmPurchase_Body").Replace("{NAME}", Package.Name, StringComparison.Ordinal),
                CurrencyID.Premium, HWEggBankManager.GetCost(), obscureScreen: true, Package, showSpinningRaysForFocalObject: true,
                CompletePurchase, CancelPurchase),
            PopupAdditionMode.STACK);
    }

    public void CancelPurchase() => Show();

    public void CompletePurchase()
    {
        Hide();
        // Read before OpenBank empties the bank: at 50 gems an egg, six eggs cost 300, but
        // afterwards the same call would give 0.
        var price = HWEggBankManager.GetCost();
        // Nothing has been taken yet, so a player short of gems keeps the eggs and is led to the
        // shop.
        if (!Currencies.CanAfford(CurrencyID.Premium, price))
        {
            Currencies.ShowNotEnoughPremiumCurrency(openUberShopAfterComplete: true, openCRMOfferAfterComplete: false);
            return;
        }

        // The package is created before the charge, so that a failure here costs neither gems nor
        // eggs.
        if (DrawnObject.Create(Package.PrefabName, particlesToAddPrefab: null, particleZPush: -0.5f) is not { } package)
            return;

        Currencies.Charge(CurrencyID.Premium, price);
        // OpenBank runs before Fill and returns a copy of the names, with the note whether the
        // bank was full, both taken before it clears the eggs.
        Fill(package.CustomLootBundle, HWEggBankManager.OpenBank());
        if (CameraManager.Instance is { } camera)
            package.SetRootPosition(Globals.Vec2(camera.Position));
        Celebrate(Globals.SwoopDropToFreeMetaCell_OrShoveIntoOrb(package, wasObjectCreatedThisFrame: true));
        // Requested last, when the charge, the emptied bank and the package are all in place.
        HWSaveLoad.SaveSoon();
    }

    /// <summary>
    /// Replaces whatever loot the package came with by the bank's contents in their order, and adds
    /// a mystery egg if the bank was full.
    /// </summary>
    private static void Fill(LootBundle package, HWRoyalEggBankContents contents)
    {
        package.Clear();
        foreach (var name in contents.prefabs)
            package.AddLoot(DrawnObject.Create_SaveData(MatchObjectDefinition.Definitions[name]!));
        if (!contents.rewardMysteryEgg
            || DrawnObject.Create_SaveData(MatchObjectDefinition.Definitions[PrefabDB.kPrefabName_EggBankMystery]!) is not { } mystery)
            return;

        // The loot is settled at the purchase and written into the egg's own save data: a count of
        // 3 puts the same prefab name into the list three times.
        var loot = HWEggBankItemDropManager.GetRandomMysteryEggLoot();
        mystery.m_exists_customLootBundle = true;
        mystery.m_customLootData = new() { m_lootPrefabNames = [.. Enumerable.Repeat(loot.prefabId, loot.count)], m_instanceLoot = [] };
        package.AddLoot(mystery);
    }

    private static void Celebrate(DrawnObject bought)
    {
        var cinema = InLevel_UIEventHandler.Instance.HWCinematicController;
        cinema?.Follow(bought, zoom: 3.5f);
        cinema?.EndCinematic(1.5f);
        // The package may be gone once the wait is over, so it is checked again before its
        // position is used.
        Globals.Instance.WaitThenDo(1, () =>
        {
            if (!bought.IsAlive() || !bought.Verify())
                return;

            FloatingText.CreateCelebrationText(bought.DrawnCenter);
            Globals.Instance.PlayFireworks(2);
        });
        Tween.ShakeCamera_VerticalImpact();
        AudioManager.Instance.Play(AudioManager.Instance.BuyingEggBankContents);
    }
}
