/*
 * Keeps the sell button in step with the object that the bar tells about. ShowFor calls ShowSale
 * for each newly shown object, and HideTools calls HideSale when nothing is selected or only a
 * kind is shown. A click acts on _shown, which the rest of the class sets.
 */
using System.Globalization;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

// The look of the button that sells the object, or throws away what is worth nothing.
public sealed partial class Component_ObjectInfoBar
{
    public Button Button_Sell = null!;
    public SceneObject SellIcon = null!;
    public SceneObject TrashIcon = null!;
    public Label Button_Sell_Amount = null!;
    public Label Label_SellText = null!;

    private const float WidthToSell = 220;
    private const float WidthToThrowAway = 136;

    public void TrashSellButtonClicked()
    {
        // Asked again at the click, because ShowSale looked only at the definition and the object
        // may have changed or gone since.
        if (_shown.IsAlive() && _shown.IsInASellableState(ignoreSellable: false))
            _shown.TrySell(disableConfirm: false, ignoreSellable: false);
    }

    private void ShowSale(DrawnObject obj)
    {
        if (!obj.Definition.GetIsSellable(Game.InAnEventArea))
        {
            HideSale();
            return;
        }

        // A value of 1 gives the sell icon, text, amount and width 220; a value of 0 leaves only
        // the trash icon at width 136.
        var isWorthSomething = obj.SellValue >= 1;
        TrashIcon.Active = !isWorthSomething;
        SellIcon.Active = Label_SellText.SceneObject.Active = Button_Sell_Amount.SceneObject.Active = isWorthSomething;
        Button_Sell.Get<Widget>()!.Width = isWorthSomething ? WidthToSell : WidthToThrowAway;
        Button_Sell_Amount.Text = CPRConverter.GetNumberByLocalize(obj.SellValue.ToString(CultureInfo.InvariantCulture));
        Button_Sell.SceneObject.Active = true;
    }

    private void HideSale()
    {
        (TrashIcon.Active, SellIcon.Active) = (false, true);
        Button_Sell.SceneObject.Active = false;
    }
}
