using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>What the player has set in the settings dialog.</summary>
public sealed partial class SaveData_Settings
{
    public bool m_soundOn;
    public bool m_musicOn;

    [Pending]
    public void InitSettingsFromSaveData() { }
}
