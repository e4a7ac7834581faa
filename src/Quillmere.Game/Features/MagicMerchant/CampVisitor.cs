using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;

namespace Quillmere.Features.MagicMerchant;

/// <summary>Somebody who passes through the camp now and then with things for gems, and stays away longer after a sale.</summary>
/// <param name="dataName">Of its <see cref="MagicMerchantData"/>.</param>
/// <param name="key">What its preferences are named after.</param>
public abstract class CampVisitor(string dataName, string key)
{
    private readonly Timer _untilNextVisit = new();
    private readonly string _lastTimeKey = KeysOf(key)[0];
    private readonly string _lastBoughtKey = KeysOf(key)[1];
    private readonly string _everBoughtKey = KeysOf(key)[2];
    private MagicMerchantData? _data;
    private DrawnObject? _visitor;

    /// <summary>None between visits.</summary>
    public DrawnObject? Visitor => _visitor.IsAlive() && DrawnObjectCalculator.CheckIsInLevel(_visitor) ? _visitor : null;

    protected MagicMerchantData Data => _data!;

    protected bool HasEverSold => Preferences.Current.GetInt(_everBoughtKey) == 1;

    private int Pause => Preferences.Current.GetInt(_lastBoughtKey) == 1 ? Data.RespawnAfterBuyTime : Data.RespawnTime;

    /// <summary>The player has come to the camp.</summary>
    public virtual void InitForNewLevel()
    {
        (_data, _visitor) = (FeatureData.Load<MagicMerchantData>(dataName), null);
        if (_data is not null)
            _untilNextVisit.Set(GetTimeRemind());
    }

    /// <summary>Its preferences: when it came last, whether it sold anything then, and whether it ever has.</summary>
    internal static string[] KeysOf(string key) => [$"Last{key}Time", $"Last{key}Bought", $"{key}Bought"];

    /// <summary>Every frame of play.</summary>
    public void Update()
    {
        if (_data is null || Game.IsSimulationPaused)
            return;

        _untilNextVisit.Update(Clock.Current.Delta);
        if (_untilNextVisit.Done && Visitor is null)
            Visit();
    }

    /// <summary>Comes now, if there is anything to offer.</summary>
    public void Visit()
    {
        ResetShop();
        if ((_visitor = TryToCreateShop()) is null)
            return;

        StoredTime.WriteNow(_lastTimeKey);
        Preferences.Current.SetInt(_lastBoughtKey, 0);
    }

    /// <summary>Seconds from the player's arrival to the first visit.</summary>
    public int GetTimeRemind()
    {
        var now = Clock.Current.LocalNow;
        var elapsed = (long)(now - (StoredTime.Read(_lastTimeKey) ?? now.Date)).TotalSeconds;
        return elapsed < Pause ? Pause - (int)elapsed : Data.SpawnTime;
    }

    protected static bool CanAfford(MerchantItem item) => Currencies.CanAfford(CurrencyID.Premium, item.Cost);

    /// <summary>Chooses the offer and puts the visitor on the board; none when it has nothing to bring.</summary>
    protected abstract DrawnObject? TryToCreateShop();

    protected bool Sell(MerchantItem item)
    {
        if (item.Bought || !FeatureRewards.TryCharge(item.IsFree ? 0 : item.Cost))
            return false;

        item.Bought = true;
        Preferences.Current.SetInt(_lastBoughtKey, 1);
        Preferences.Current.SetInt(_everBoughtKey, 1);
        FeatureRewards.Give(item.PrefabName, 1);
        return true;
    }

    protected void Leave()
    {
        Visitor?.DestroyDrawnObject_Immediate();
        ResetShop();
    }

    private void ResetShop()
    {
        Data.MerchantItems.ForEach(static item => item.Reset());
        _untilNextVisit.Set(Pause);
        _visitor = null;
    }
}
