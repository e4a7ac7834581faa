/*
 * Offers the next member of an object's chain for gems. OnStart makes a hidden button over the
 * object, and OnUpgradeClicked opens the question with Confirmed and HideButton as its two
 * answers. Confirmed checks the gems and starts Upgrade, which waits a moment, checks again,
 * charges and replaces the object. The flag _isUpgrading keeps a second question or routine from
 * starting during that wait.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Behaviours;

/// <summary>Lets the player pay for the next member of the object's chain. The object's strength is the price in gems.</summary>
public sealed class DirectUpgradeObject : Component
{
    private DrawnObject _owner = null!;
    private Component_View_DirectUpgrade? _button;
    private bool _isUpgrading;

    /// <summary>
    /// Read from the owner at each use and cut to a whole number, so a strength of 12.9 costs 12.
    /// </summary>
    private int Cost => (int)_owner.Strength;

    protected override void OnCreate() => _owner = Get<DrawnObject>()!;

    protected override void OnStart()
    {
        // Icons get no button. _button then stays null, which the other methods allow for.
        if (_owner.IsIcon || Globals.CreateFromPrefabAt("View_InWorld_DirectUpgrade", SceneObject.Position) is not { } button)
            return;

        button.SetParent(Board.InWorldUIRoot);
        button.SetLayer(SceneObject.Layer);
        button.Active = false;
        _button = button.Get<Component_View_DirectUpgrade>();
        _button?.SetTarget(Vector3.UnitY, SceneObject);
    }

    /// <summary>
    /// The button hangs below the in-world UI root and not below the object, so it has to be
    /// destroyed separately.
    /// </summary>
    protected override void OnDestroy() => _button.OrNone()?.SceneObject.Destroy();

    /// <summary>The button over the object; it is hidden at first.</summary>
    public Component_View_DirectUpgrade? GetDirectUpgradeUI() => _button.OrNone();

    /// <summary>Asks before it costs anything, and says what the next one will bring.</summary>
    public void OnUpgradeClicked()
    {
        // The last of a chain, or an object without a chain, has no next and asks nothing.
        if (_isUpgrading || _owner.Definition.ChainObj?.GetNextAfter(_owner.Definition) is not { } next)
            return;

        var spawning = next.SpawnDefinition;
        // Stays null when the next kind has no loot table to spawn from; the dialog then leaves
        // the bonus out.
        var bonus = spawning?.SpawnNearby_LootTable is { } loot ? MatchObjectDefinition.Definitions[loot.GetDefaultLootPrefab()] : null;
        // The least that can be promised: 3 charges with a minimum of 2 each give 6. Charges of 0
        // count as one, which gives 2.
        var quantity = spawning is null ? 0 : Math.Max(spawning.SpawnCycleCharges, 1) * spawning.SpawnCountPerPulse.Min;
        var question = new UpgradeConfirmationDefinition(_owner.Definition, next, bonus, quantity, Cost);
        PopupManager.Show(question.SetCallbacks(() => Confirmed(next), HideButton), PopupAdditionMode.STACK);
    }

    private void HideButton() => _button.OrNone()?.SceneObject.Active = false;

    private void Confirmed(MatchObjectDefinition next)
    {
        // When gems are short the button stays visible, so the player can try again.
        if (!Currencies.CanAfford(CurrencyID.Premium, Cost))
        {
            Currencies.ShowNotEnoughPremiumCurrency();
        }
        else if (this.IsAlive() && !_isUpgrading)
        {
            StartRoutine(Upgrade(next));
            AudioManager.Instance.Play(AudioManager.Instance.SFX_TempleUpgrade, percentOfBaselineVolume: 1.3f);
            HideButton();
        }
    }

    private IEnumerator<Wait> Upgrade(MatchObjectDefinition next)
    {
        _isUpgrading = true;
        yield return Wait.Seconds(0.3f);
        // Cleared before the checks, so that an upgrade that stops here can be asked for again. No
        // wait follows, so no click comes between this and the replacement.
        _isUpgrading = false;
        // Gems may have been spent and the object may have begun to die during the 0.3 seconds.
        if (Game.IsChangingScenes || !Currencies.CanAfford(CurrencyID.Premium, Cost) || _owner.IsDying())
            yield break; // a camp that is being left has been saved already

        Currencies.Charge(CurrencyID.Premium, Cost, EnumEconSpendType.BUY_ITEM, _owner.Definition, (long)_owner.GUID);
        if (_owner.DestroyAndReplaceWith(next, wasConstructed: false) is not { } upgraded)
            yield break;

        // Placed at the new object, as the old one has been replaced by now.
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_LightPillars, upgraded.DrawnObjectPosition);
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_EarthImpact, upgraded.DrawnObjectPosition);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_StarImpact);
        Tween.ShakeCamera_VerticalImpact();
    }
}
