using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Market;
using Quillmere.Saves;

namespace Quillmere.Flow;

// Parts of the camp that the player has been given; each opens at the next visit.
public sealed partial class Game
{
    internal const string PremiumLandsKey = "PremiumLandsToOpen";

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
                _landsToOpen = Json.Read<List<string>>(Preferences.Current.GetText(PremiumLandsKey))?.ConvertAll(NameOf);
            }

            return _landsToOpen;
        }
    }

    public void SetPremiumLandsToOpen(string islandName)
    {
        var lands = new List<string>(PremiumLandsToOpen ?? []);
        if (!lands.Contains(NameOf(islandName)))
            lands.Add(NameOf(islandName));
        Store(lands);
    }

    public void RemovePremiumLandsToOpen(string islandName)
    {
        var lands = new List<string>(PremiumLandsToOpen ?? []);
        if (lands.Remove(islandName))
            Store(lands);
    }

    /// <summary>Letters may call an islet as the catalogue or a store does.</summary>
    private static string NameOf(string islandName) => Islet.Named(islandName)?.Name ?? islandName;

    /// <summary>One in each frame.</summary>
    private void OpenPremiumLand()
    {
        if (PremiumLandsToOpen is not { Count: > 0 } lands || !InHomeCampArea || !ShopsManager.HasPlayerArrived)
            return;

        for (var i = 0; i < Islet.All.Count; i++)
        {
            if (!lands.Contains(Islet.All[i].Name))
                continue;

            Islet.All[i].Give();
            HWSaveLoad.SaveSoon();
            RemovePremiumLandsToOpen(Islet.All[i].Name);
            return;
        }
    }

    private void Store(List<string> lands)
    {
        _landsToOpen = lands;
        Preferences.Current.SetText(PremiumLandsKey, Json.Write(lands));
        Preferences.Current.Save();
    }
}
