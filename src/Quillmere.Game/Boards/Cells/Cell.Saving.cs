/*
 * Copies a cell's death state and keyhole into a SaveData_Cell and restores them from one. Each of
 * the two parts has its own flag, written only when the cell has that part, and loading skips a
 * part whose flag is not set.
 */
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Boards;

// Grey land and keyholes in a save file, and back.
public sealed partial class Cell
{
    /// <summary>Land that is nearly healed is saved as living.</summary>
    public SaveData_Cell GetSaveDataObject()
    {
        var data = new SaveData_Cell { m_xIndex = m_xIndex, m_yIndex = m_yIndex };
        if (Dead && DeathComponent.DeadEnoughToSave())
            (data.m_exists_deathComponent, data.m_deathSaveData) = (true, DeathComponent.GetSaveDataObject());

        if (IsKeyhole)
        {
            data.m_isKeyhole = true;
            data.m_isUnlocked = IsUnlocked;
            // The group is stored by its enum name, so members may change their order, but a
            // renamed one no longer matches older saves.
            data.m_keyedFogGroupIdName = KeyedFogGroupId.ToString();
            data.m_keyObjectPrefabName = KeyObjectDefinition?.PrefabName ?? "";
        }

        return data;
    }

    /// <summary>
    /// The saved indices are not read here, so the caller must pass the data that belongs to this
    /// cell.
    /// </summary>
    public void InitFromLoadedData(SaveData_Cell data)
    {
        if (data is { m_exists_deathComponent: true, m_deathSaveData: { } death })
            m_board.AddDeathComponentToCell(this).InitFromSave(death, SceneObject);

        if (data.m_isKeyhole)
        {
            IsKeyhole = true;
            IsUnlocked = data.m_isUnlocked;
            KeyedFogGroupId = Globals.GetEnumValue<FogGroupID>(data.m_keyedFogGroupIdName);
            KeyObjectDefinition = MatchObjectDefinition.Definitions[data.m_keyObjectPrefabName];
        }
    }
}
