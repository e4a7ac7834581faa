namespace Quillmere.Interface;

/// <summary>Shows the way to the shop in the player's first challenge.</summary>
public sealed class Modal_ChallengeShopTutorial : ClosingDialog
{
    public void OnShopTutorialButtonPressed()
    {
        Hide();
        InLevel_UIEventHandler.Instance.ShowUberShop();
    }
}
