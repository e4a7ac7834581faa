namespace Quillmere.Features.MagicMerchant;

/// <summary>When a visitor comes to the camp and what it brings; the merchant and the parachute each have one. Times are seconds.</summary>
public sealed class MagicMerchantData
{
    public float Speed { get; init; }

    /// <summary>Into a visit of the camp, when the last one was there long enough ago.</summary>
    public int SpawnTime { get; init; }

    public int RespawnTime { get; init; }

    public int RespawnAfterBuyTime { get; init; }

    /// <summary>Only a note: the low band gets what the other two leave.</summary>
    public float LowPercent { get; init; }

    public float MiddlePercent { get; init; }

    public float HighPercent { get; init; }

    /// <summary>A roll from 0 to 99 has to beat it for a gift: the higher it is, the fewer there are.</summary>
    public float FreeItemChance { get; init; }

    public List<MerchantItem> MerchantItems { get; init; } = [];

    public float ParachuteStopTime { get; init; }
}

public sealed class MerchantItem
{
    public string PrefabName { get; init; } = "";

    /// <summary>Gems.</summary>
    public int Cost { get; init; }

    public int FreeChanceWeight { get; init; }

    /// <summary>During this visit.</summary>
    public bool Bought { get; set; }

    public bool IsFree { get; private set; }

    public void SetCostToFree() => IsFree = true;

    public void Reset() => Bought = IsFree = false;
}
