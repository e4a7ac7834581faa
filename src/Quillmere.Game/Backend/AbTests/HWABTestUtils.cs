using Quillmere.Engine;

namespace Quillmere.Backend.AbTests;

/// <summary>Turns the data of the player's test into remote settings.</summary>
public static class HWABTestUtils
{
    [Pending]
    public static void PersistAndLoadToContextABTestConfigOnRegisterSuccess() { }

    [Pending]
    public static void DeleteData(string testKey) { }

    /// <summary>Brings back what an earlier run stored.</summary>
    [Pending]
    public static void ReadPersistedABTestConfigToContext() { }
}
