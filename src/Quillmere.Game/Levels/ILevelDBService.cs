using Quillmere.Services;

namespace Quillmere.Levels;

/// <summary>A catalogue of levels that tells those of the world map from the others.</summary>
public interface ILevelDBService : IService
{
    bool IsWorldMapLevelsInitialised { get; }

    void AddLevelData(string levelId, LevelData level);

    void SetLevelIsOnWorldMap(string levelId);

    List<LevelData> GetAllLevels();

    List<LevelData> GetNonWorldMapLevels();

    List<LevelData> GetWorldMapLevels();

    List<LevelData> GetEventLevels();

    List<LevelData> GetTestLevels();
}
