using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Features;

/// <summary>How features hand things over and take gems for them.</summary>
public static class FeatureRewards
{
    /// <summary>Drops them into the camp, where the player is looking; from anywhere else they are sent home.</summary>
    public static void Give(string prefabName, int amount)
    {
        if (Game.InHomeCampArea)
        {
            AudioManager.Instance.Play(AudioManager.Instance.SFX_ButtonClick1);
            Drop(prefabName, amount, from: CameraManager.Instance?.Position);
            return;
        }

        SendHome(prefabName, amount);
    }

    /// <summary>They are dropped at the next visit to the camp.</summary>
    public static void SendHome(string prefabName, int amount)
    {
        for (var i = 0; i < amount; i++)
            SaveLoad.AddItemToSavedBringHomeRewards(prefabName);
    }

    /// <summary>An orb that holds them swoops to a free cell, and the camera goes along.</summary>
    public static void Drop(string prefabName, int amount, Vector3? from = null)
    {
        if (LootOrb.Create(prefabName, amount) is not { } orb)
            return;

        if (from is { } place)
            orb.SetRootPosition(Globals.Vec2(place));
        ObjectAnim.PlayNewObjectAppear(orb);
        Globals.SwoopDropToFreeMetaCell(orb);
        PointOut(orb);
    }

    public static void PointOut(DrawnObject reward)
    {
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Moon_GachaHit);
        CameraManager.Instance?.SetFollowTarget(reward, useGlide: true);
    }

    /// <summary>One of them by weight; none of none.</summary>
    public static T? Draw<T>(List<T> items, Func<T, int> weightOf) where T : class
    {
        var lot = (int)(Chance.Current.Value * items.Sum(weightOf));
        return items.Find(item => (lot -= weightOf(item)) <= 0);
    }

    /// <summary>Whether the player has the gems; if not, a dialog says so. What costs none is theirs also while nothing may be bought.</summary>
    public static bool CheckGems(int cost)
    {
        var canAfford = cost <= 0 || Currencies.CanAfford(CurrencyID.Premium, cost);
        if (!canAfford)
            Currencies.ShowNotEnoughPremiumCurrency();
        return canAfford;
    }

    public static bool TryCharge(int gems)
    {
        if (!CheckGems(gems))
            return false;

        if (gems > 0)
            Currencies.Charge(CurrencyID.Premium, gems);
        return true;
    }
}
