using Quillmere.Boards;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>The button of the dragon book, with the number of merges that it could make now.</summary>
public static class DragonBookPip
{
    private const int DragonPowerForBook = 5;

    public static bool ShouldDragonBookButtonBeVisible => Game.InHomeCampArea && DrawnObject.TotalDragonPower >= DragonPowerForBook;

    /// <summary>A thing has come or gone.</summary>
    public static void TryUpdateDragonBookPIP(DrawnObject obj)
    {
        if (!DrawnObject.IsTypeMergeableFromDragonBook(obj.Definition) || !InLevel_UIEventHandler.Exists)
            return;

        var button = InLevel_UIEventHandler.Instance.Obj_DragonBookButton;
        if (!button.Active && !ShouldDragonBookButtonBeVisible)
            return;

        button.Active = true;
        ForceUpdatePIPCount();
    }

    public static void ForceUpdatePIPCount()
    {
        var hud = InLevel_UIEventHandler.Instance;
        var merges = DrawnObject.CountMergesForDragonBookPIP();
        (hud.Label_DragonBook_PipCount.Text, hud.DragonBook_Pip.Active) = (Digits.Of(merges), merges > 0);
    }
}
