using Quillmere.Interface;

namespace Quillmere.Levels;

/// <summary>The dialog for a player who wants to give up a challenge: it offers the shop and more time first.</summary>
public sealed class ChallengeExitDefinition : ModalDialogDefinition
{
    public Action? OnShopClicked;
    public Action? OnTimeClicked;
    public Action? OnExitClicked;

    public ChallengeExitDefinition(Action? onShopClicked, Action? onTimeClicked, Action? onExitClicked)
        : base("ModalChallengeExit") =>
        (OnShopClicked, OnTimeClicked, OnExitClicked, CloseWithExternalTap) = (onShopClicked, onTimeClicked, onExitClicked, false);
}
