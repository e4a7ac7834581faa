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
    private List<TakeHomeOffer.Entry>? _offer;
    private Parcel? _presents;

    /// <summary>For the player to choose from; the presents lie among the rest again.</summary>
    internal List<TakeHomeOffer.Entry> OpenOffer()
    {
        _presents?.Arrive();
        return _offer ??= DrawOffer();
    }

    private List<TakeHomeOffer.Entry> DrawOffer() =>
        TakeHomeOffer.Draw(Data, LevelDataManager.GetNumPickAndChooseRewardsAllowed(), DrawnObject.GetCanBringHomeList());

    private void SendPresents()
    {
        if (Data.IsChallenge || m_completedState >= LevelCompleteStateID.BringHomeMenu
            || !InLevel_UIEventHandler.ShouldShowBringHomeMenu)
            return;

        _offer = DrawOffer();
        _presents = SaveLoad.Send([.. _offer.Where(static entry => entry.IsFree).SelectMany(static entry => entry.MakeRecords())]);
        if (_offer.Find(static entry => entry.IsHamper) is { } hamper && VictoryChestManager.IsThereFreeSpace())
        {
            VictoryChestManager.AddNewChestToInventory(hamper.Kind.PrefabName);
            _offer.Remove(hamper);
        }
    }
}
