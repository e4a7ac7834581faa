namespace Quillmere.Saves;

/// <summary>The saved state of one level or camp.</summary>
public sealed partial class SaveData_Level
{
    /// <summary>The record from which a level is being built just now, if it has one.</summary>
    public static SaveData_Level? CurrentLoadedData;

    public float m_mapVersion = -1;
    public int m_currentPoints;
    public SaveData_Board? m_boardData;
    public List<SaveData_DrawnObject>? m_drawnObjectsData;
    public SaveData_Camera? m_cameraData;
    public List<SaveData_Goal>? m_goals;
    public SaveData_Timer? m_playTimeData;
    public bool m_enemyDirector_exists;
    public SaveData_EnemyDirector? m_enemyDirector;
    public bool m_rewardsSavedToFile;
    public bool m_levelComplete;

    /// <summary>Seconds left of a challenge.</summary>
    public float m_timeRemaining = -1;

    public int m_numTimePurchases;
    public string m_assetMapVersion = "";
}
