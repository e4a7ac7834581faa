using Quillmere.Behaviours;

namespace Quillmere.Interface;

/// <summary>Asks for the name of a dragon.</summary>
public sealed class SetDragonNamePopupDefinition(bool isFirstDragon, Monster? dragon, Action<string?>? callback)
    : ModalDialogDefinition("ModalSetDragonName")
{
    public bool IsFirstDragon => isFirstDragon;

    public Monster? Dragon => dragon;

    /// <summary>Gets the new name, or none when the player closes the dialog.</summary>
    public Action<string?>? Callback => callback;

    /// <summary>What was typed when a notice came between; the dialog comes back with it.</summary>
    internal string? Draft { get; set; }
}
