using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Boards;

// What an object is worth to the player who collects it.
public partial class DrawnObject
{
    /// <summary>Gives the player as much of a currency as the object is strong.</summary>
    /// <param name="currency">Coins and the like.</param>
    /// <param name="leftover">
    /// What holds the part that the player has no room for; on a full board the camp keeps that. Without it that part is lost.
    /// </param>
    public void CollectAs(CurrencyID currency, string? leftover = null)
    {
        var rest = Currencies.Credit(currency, (int)Strength, EnumEconEarnType.COLLECT, this);
        if (rest < 1 || leftover is null)
            return;

        var icon = InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance.GetIcon(currency) : null;
        var place = icon is null ? DrawnObjectPosition : GuiManager.GetWorldPositionOfGUI(icon);
        try
        {
            if (Board.Instance.BoardTooFullFor(leftover))
                Currencies.KeepInCamp(currency, rest);
            else
                Globals.HandleCurrencyRemainderCreation(place, leftover, rest);
        }
        catch (Exception exception) // it has paid out, so the tap must go on to use it up
        {
            CrashReporter.RecordCustomException(exception.GetType().Name, exception.Message, exception.StackTrace);
        }
    }
}
