using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>The button of a shop: it says how much can be bought there, and whether any of it is new.</summary>
public sealed class Component_View_ShopButton : Component
{
    public SceneObject Button_Pip = null!;
    public Label Button_PipCount = null!;
    public SceneObject? NewItemSash;

    public void SetPipStatus(int count) => (Button_Pip.Active, Button_PipCount.Text) = (count > 0, Digits.Of(count));

    public void SetNewItemStatus(bool isNewItemAvailable) => NewItemSash?.Active = isNewItemAvailable;
}
