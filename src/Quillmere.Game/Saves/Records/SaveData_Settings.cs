/*
 * Holds the sound and music switches as plain fields; Write and Read move no bytes, and
 * GetSaveDataObject returns null.
 */
using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>What the player has set in the settings dialog.</summary>
public sealed partial class SaveData_Settings : IBinarySerialization
{
    public bool m_soundOn;
    public bool m_musicOn;

    [Pending]
    public static SaveData_Settings? GetSaveDataObject() => null;

    [Pending]
    public void Write(HWBinaryWriter w) { }

    [Pending]
    public void Read(HWBinaryReader r) { }

    [Pending]
    public void InitSettingsFromSaveData() { }
}
