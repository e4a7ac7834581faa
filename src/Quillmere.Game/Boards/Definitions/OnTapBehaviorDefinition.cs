/*
 * Turns the tap columns of an object's row into a read-only definition and carries out taps with
 * it. CreateIfHasBehaviors decides whether a row gets a definition at all, and the constructor
 * then reads the columns. Loot, particles and sound are kept as references that their properties
 * resolve when read. ActivateTapBehavior settles payment and the count of taps, then hands over to
 * the object's Component_OnTapBehavior, which it adds if missing. What changes from tap to tap,
 * such as the taps left, lives on the tapped object and not here.
 */
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Content;
using Quillmere.Engine.Sounds;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Boards;

/// <summary>What a tap on an object does.</summary>
public sealed class OnTapBehaviorDefinition
{
    /// <summary>Objects that one tap creates.</summary>
    public readonly RangeI CreationCount_Range = new(1, 1);

    /// <summary>What the tap creates comes packed in orbs instead of loose.</summary>
    public readonly bool UseLootOrb;

    public readonly LootListDefinition? BonusLootList;
    public readonly RangeI BonusLootCount_Range = new(1, 1);
    public readonly RangeI BonusLoot_2_CountRange = new(1, 1);
    /// <summary>
    /// Only the second bonus has a chance column; it stays 1 when the row names no such loot.
    /// </summary>
    public readonly float BonusLoot_2_Chance = 1;
    public readonly bool DieOnTap;

    /// <summary>An operation of its own for this kind of object, or none.</summary>
    public readonly Action<Component_OnTapBehavior>? Event_CustomTapFunction;

    /// <summary>The object shrinks as its taps are used up.</summary>
    public readonly bool ShrinkOnTap;

    public readonly bool Has_AutoTap;
    /// <summary>
    /// Stays -1 while Has_AutoTap is false, so ask that flag before using the number.
    /// </summary>
    public readonly float AutoTap_Seconds = -1;
    public readonly bool RechargesTaps;
    public readonly float RechargeTapEveryNSeconds;

    /// <summary>What the player pays in a camp before the object's taps work.</summary>
    public readonly int OnTapGemCost;

    private readonly LootTableRef? _createOnTapRef;
    private readonly LootTableRef? _bonusLootRef;
    private readonly LootTableRef? _bonusLoot_2Ref;
    private readonly PrefabRef? _onTapParticlesRef;
    private readonly AudioClipRef? _audioClipRef;

    /// <summary>
    /// When reached through CreateIfHasBehaviors, at least one of the columns for create, die,
    /// particles, custom script or audio is filled. A row with only bonus loot, auto tap or
    /// recharge gets no definition, and those columns go unread.
    /// </summary>
    public OnTapBehaviorDefinition(ExcelRow row)
    {
        if (row["On Tap: Create"] is { HasValue: true } created)
        {
            _createOnTapRef = new LootTableRef(created);
            // Field initialisers run before this body, so the field on the right still holds 1 to
            // 1 and remains in force when the cell yields no range. The two bonus counts below
            // work the same way.
            CreationCount_Range = row["On Tap: Creation Count"].RangeI() ?? CreationCount_Range;
            UseLootOrb = row["On Tap: Use Loot Orb"];
        }

        if (row["OT: Bonus List"] is { HasValue: true } list)
        {
            BonusLootList = LootListDefinition.Definitions[list];
            // An unknown list is reported but does not stop loading; the definition is built
            // without a bonus list.
            if (BonusLootList is null)
                ErrorSink.Report($"Could not find Loot List with ID: {list}");
        }

        if (row.Optional("OT: Bonus Loot") is { HasValue: true } bonus)
        {
            _bonusLootRef = new LootTableRef(bonus);
            BonusLootCount_Range = row["OT: Bonus Loot Count"].RangeI() ?? BonusLootCount_Range;
        }

        if (row.Optional("OT: BL2") is { HasValue: true } secondBonus)
        {
            _bonusLoot_2Ref = new LootTableRef(secondBonus);
            BonusLoot_2_CountRange = row["OT: BL2 Count"].RangeI() ?? BonusLoot_2_CountRange;
            BonusLoot_2_Chance = row["OT: BL2 Chance"].Float(usual: 1);
        }

        DieOnTap = row["On Tap: Die"];
        if (row["On Tap: Custom Script"] is { HasValue: true } script)
            Event_CustomTapFunction = Component_OnTapBehavior.FindCall(script);
        ShrinkOnTap = row.Optional("On Tap: Shrink");
        if (row["On Tap: Particles"] is { HasValue: true } particles)
            _onTapParticlesRef = new PrefabRef(particles);
        if (row["On Tap: Audio"] is { HasValue: true } audio)
            _audioClipRef = new AudioClipRef(audio);
        // Any filled cell turns auto tap on, whatever its number.
        if (row.Optional("Auto Tap After Num Seconds") is { HasValue: true } autoTap)
            (Has_AutoTap, AutoTap_Seconds) = (true, autoTap);

        if (row["On Tap: Recharge Every N Seconds"] is { HasValue: true } recharge)
        {
            RechargeTapEveryNSeconds = recharge;
            // A recharge time of 0 or less is reported and leaves RechargesTaps false, though the
            // number itself stays in RechargeTapEveryNSeconds. Code that uses the seconds must
            // therefore check RechargesTaps first.
            RechargesTaps = RechargeTapEveryNSeconds > 0;
            if (!RechargesTaps)
                ErrorSink.Report($"Found an invalid On Tap Recharge Time: {recharge}");
        }

        OnTapGemCost = row.Optional("On Tap: Gem Cost");
    }

    public bool HasOnTapGemCost => OnTapGemCost > 0;

    /// <summary>
    /// Null when the row left the column empty, as with the other properties below that resolve a
    /// reference.
    /// </summary>
    public LootTable? CreateOnTap => _createOnTapRef?.LootTable;

    public LootTable? BonusLoot => _bonusLootRef?.LootTable;

    public LootTable? BonusLoot_2 => _bonusLoot_2Ref?.LootTable;

    public Template? OnTapParticles => _onTapParticlesRef?.Prefab;

    public SoundClip? AudioClip => _audioClipRef?.AudioClip;

    /// <summary>None for a row that says nothing about taps.</summary>
    public static OnTapBehaviorDefinition? CreateIfHasBehaviors(ExcelRow row) =>
        row["On Tap: Create"].HasValue || row["On Tap: Die"].HasValue || row["On Tap: Particles"].HasValue
        || row["On Tap: Custom Script"].HasValue || row["On Tap: Audio"].HasValue
            ? new OnTapBehaviorDefinition(row)
            : null;

    /// <summary>Taps an object, or asks for its price first.</summary>
    public void ActivateTapBehavior(DrawnObject objectTapped)
    {
        // Payment comes before counting, so a tap that only opens the price dialog uses up nothing
        // and never reaches the component.
        if (objectTapped.OnTapRequiresPayment)
        {
            objectTapped.Deselect(moveCenterForce: false); // or the next tap would only let it go
            TryCollectTapPayment(objectTapped);
            return;
        }

        // Kinds with InfiniteTaps skip both the check and the countdown, so m_tapsLeft means
        // nothing to them here. For the others, a tap at 1 still works and leaves 0, and the next
        // one returns without effect.
        var isCounted = !objectTapped.Definition.InfiniteTaps;
        if (isCounted && objectTapped.m_tapsLeft < 1)
            return;

        if (isCounted)
        {
            // Counted down before the component's Tap runs, so the shrink scale and the tap itself
            // already see the new number; during the last tap it is 0.
            objectTapped.m_tapsLeft--;
            objectTapped.RefreshShrinkScaleFromTapOrHarvest();
        }

        (objectTapped.Get<Component_OnTapBehavior>() ?? objectTapped.SceneObject.Add<Component_OnTapBehavior>()).Tap();
        // The info bar is refreshed after the tap so that its button reflects the taps now left.
        // The check comes first because taps can also happen while no such handler exists.
        if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.ObjectInfoBar.UpdateActionButtonState();
    }

    /// <summary>Asks the player to pay for the object.</summary>
    public void TryCollectTapPayment(DrawnObject objectTapped) => PopupManager.Show(
        ModalDialogDefinition.Presets.PurchaseConfirmation(
            ScriptLocalization.Get("Script/UnlockAsk"),
            ScriptLocalization.Fill("Script/Dialog_ConfirmUnlock_Body", objectTapped.Definition.Name),
            CurrencyID.Premium, OnTapGemCost, obscureScreen: true, objectTapped.Definition, showSpinningRaysForFocalObject: true,
            objectTapped.TapPaymentConfirmed, eventCancelled: null),
        PopupAdditionMode.STACK);
}
