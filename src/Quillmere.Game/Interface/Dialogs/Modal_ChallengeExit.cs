using Quillmere.Levels;

namespace Quillmere.Interface;

/// <summary>Offers the shop and more time to a player who is about to give a challenge up.</summary>
public sealed class Modal_ChallengeExit : ClosingDialog, IModalDialog
{
    private ChallengeExitDefinition? _definition;

    public void InitFromDefinition(ModalDialogDefinition def) => _definition = def as ChallengeExitDefinition;

    public void OnShopClicked() => Choose(_definition?.OnShopClicked);

    public void OnBuyTimeClicked() => Choose(_definition?.OnTimeClicked);

    public void OnExitAnywayClicked() => Choose(_definition?.OnExitClicked);

    public void OnCancelClicked() => Hide();

    private void Choose(Action? choice)
    {
        Hide();
        choice?.Invoke();
    }
}
