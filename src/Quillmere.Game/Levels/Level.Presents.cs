using System.Linq;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Levels;

// Whoever leaves while the level still celebrates has won all the same: what is free goes home as if it had been picked.
public sealed partial class Level
{
    private Parcel? _presents;

    /// <summary>What chance has drawn; it stays as it is, while things on the board come and go.</summary>
    private List<SaveData_DrawnObject>? _luck;

    private MatchObjectDefinition? _hamper;

    /// <summary>For the player to choose from, in place of what would have gone home without them.</summary>
    internal List<TakeHomeOffer.Entry> OpenOffer()
    {
        _presents?.Arrive();
        if (_hamper is not null)
            VictoryChestManager.TakeBack(_hamper.PrefabName);
        return DrawOffer();
    }

    private List<TakeHomeOffer.Entry> DrawOffer() =>
        TakeHomeOffer.Draw(Data, LevelDataManager.GetNumPickAndChooseRewardsAllowed(), DrawnObject.GetCanBringHomeList());

    private void SendPresents()
    {
        if (Data.IsChallenge || IsOver || !InLevel_UIEventHandler.ShouldShowBringHomeMenu)
            return;

        _luck ??= DrawLuck();
        var finds = TakeHomeOffer.GetForced(DrawnObject.GetCanBringHomeList()).Where(static entry => entry.IsFree);
        List<SaveData_DrawnObject> presents = [.. _luck, .. finds.SelectMany(static entry => entry.MakeRecords())];
        _presents?.Arrive();
        _presents = SaveLoad.Send(presents);
    }

    private List<SaveData_DrawnObject> DrawLuck()
    {
        var offer = DrawOffer();
        List<SaveData_DrawnObject> luck =
            [.. offer.Where(static entry => entry is { IsFree: true, Thing: null }).SelectMany(static entry => entry.MakeRecords())];
        if (VictoryChestManager.IsThereFreeSpace() && offer.Find(static entry => entry.IsHamper)?.Kind is { } hamper)
        {
            VictoryChestManager.AddNewChestToInventory(hamper.PrefabName);
            _hamper = hamper;
        }

        return luck;
    }
}
