using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Social;

/// <summary>Rewards a visit to the game's page, once.</summary>
public sealed partial class InstagramPanel : Component
{
    [Pending]
    public static void OnSave(SaveData_PlayerData data) { }

    [Pending]
    public static void OnLoad(SaveData_PlayerData data) { }
}
