using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Keeps up to six jeweled eggs until the player buys what is in them.</summary>
public static partial class HWEggBankManager
{
    /// <summary>False when the bank is full.</summary>
    [Pending]
    public static bool AddEgg(bool updateInstantly) => false;

    /// <summary>Tells everybody who shows the bank.</summary>
    [Pending]
    public static void ConfirmUpdate() { }

    [Pending]
    public static bool IsFull() => false;
}
