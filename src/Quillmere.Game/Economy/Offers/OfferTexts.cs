using Quillmere.Boards;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>Prices, counts and times as shops and offers write them.</summary>
public static class OfferTexts
{
    /// <summary>In the store's money; halves go to the even number.</summary>
    public static string Price(PremiumCurrencyPackDefinition pack) => Money((int)MathF.Round(LocalizeDetect.GetCostLocalize(pack)));

    public static string Money(int amount) => ScriptLocalization.Format("Store/Price", Digits.Grouped(amount));

    public static string Discount(int percent) => $"-{Digits.Of(percent)}%";

    /// <summary>The name of a kind, or its id if there is no such kind.</summary>
    public static string NameOf(string kind) => KindOf(kind)?.Name ?? kind;

    public static string Counted(string name, int count) => Digits.InReadingOrder(name, $"x{Digits.Of(count)}");

    public static MatchObjectDefinition? KindOf(string kind) =>
        MatchObjectDefinition.Definitions.TryGetValue(kind, out var found) ? found : null;

    /// <summary>Hours if there are any, minutes and seconds.</summary>
    public static string FormatTimeSpanWithUnits(TimeSpan time) =>
        ShortTime.Format(time, units: time.TotalHours >= 1 ? 3 : time > TimeSpan.Zero ? 2 : 1);

    /// <summary>Says that purchases are switched off, if they are.</summary>
    public static bool RefusesPurchases()
    {
        if (!Game.CanMakePurchase)
            PopupManager.Show(ModalDialogDefinition.Presets.NoPurchaseNotice(), PopupAdditionMode.STACK);
        return !Game.CanMakePurchase;
    }
}
