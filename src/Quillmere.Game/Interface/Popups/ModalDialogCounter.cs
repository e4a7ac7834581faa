/*
 * Keeps one count for all instances, raised when one is enabled and lowered when it is disabled;
 * above zero, a popup is showing.
 */
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Counts the open dialogs that carry it.</summary>
public sealed class ModalDialogCounter : Component
{
    private static int _numEnabledModals;

    public static bool AreAnyPopupsShowing() => _numEnabledModals > 0;

    public static void Clear() => _numEnabledModals = 0;

    internal static void Reset() => Clear();

    protected override void OnEnable() => _numEnabledModals++;

    protected override void OnDisable() => _numEnabledModals--;
}
