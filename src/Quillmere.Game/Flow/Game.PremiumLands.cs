using Quillmere.Engine.Storage;
using Quillmere.Interface;

namespace Quillmere.Flow;

// Parts of the camp that the player has been given; each opens as soon as the interface of a level is there.
public sealed partial class Game
{
    private const string PremiumLandsKey = "PremiumLandsToOpen";

    private static readonly (string Name, Action<InLevel_UIEventHandler> Open)[] _premiumLands =
    [
        ("premium_land_1", static hud => hud.CompletePremiumLandPurchase()),
        ("premium_land_2", static hud => hud.CompletePremiumLandPurchase2()),
        ("premium_land_3", static hud => hud.CompletePremiumLandPurchase3()),
    ];

    private List<string>? _landsToOpen;
    private bool _hasReadLands;

    /// <summary>None when nothing was ever stored. It is asked for in every frame, so it is read only once.</summary>
    public List<string>? PremiumLandsToOpen
    {
        get
        {
            if (!_hasReadLands)
            {
                _hasReadLands = true;
                _landsToOpen = Json.Read<List<string>>(Preferences.Current.GetText(PremiumLandsKey));
            }

            return _landsToOpen;
        }
    }

    public void SetPremiumLandsToOpen(string islandName)
    {
        var lands = new List<string>(PremiumLandsToOpen ?? []);
        if (!lands.Contains(islandName))
            lands.Add(islandName);
        Store(lands);
    }

    public void RemovePremiumLandsToOpen(string islandName)
    {
        var lands = new List<string>(PremiumLandsToOpen ?? []);
        if (lands.Remove(islandName))
            Store(lands);
    }

    private void OpenPremiumLand()
    {
        if (PremiumLandsToOpen is not { Count: > 0 } lands || !InLevel_UIEventHandler.Exists)
            return;

        foreach (var (name, open) in _premiumLands)
        {
            if (!lands.Contains(name))
                continue;

            open(InLevel_UIEventHandler.Instance);
            RemovePremiumLandsToOpen(name);
            return; // the others follow in the next frames
        }
    }

    private void Store(List<string> lands)
    {
        _landsToOpen = lands;
        Preferences.Current.SetText(PremiumLandsKey, Json.Write(lands));
    }
}
