/*
 * Fills the place of the level catalogue with one that has no entries. AddLevelData and
 * SetLevelIsOnWorldMap do nothing, so the five queries, which share Find and differ only in their
 * test, give empty lists.
 */
using System.Linq;
using Quillmere.Core;
using Quillmere.Services;

namespace Quillmere.Levels;

/// <summary>A catalogue that takes no levels and so stays empty: they are kept by <see cref="LevelDataManager"/>.</summary>
public sealed class HWLevelDBService : AbstractService, ILevelDBService
{
    private readonly UberDictionary<string, LevelDataContainer> _levelData = new("levelData", nameof(HWLevelDBService));

    /// <summary>
    /// Stays false however long a caller waits for it.
    /// </summary>
    public bool IsWorldMapLevelsInitialised => false;

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }

    public void AddLevelData(string levelId, LevelData level) { }

    public void SetLevelIsOnWorldMap(string levelId) { }

    public List<LevelData> GetAllLevels() => Find(static _ => true);

    public List<LevelData> GetNonWorldMapLevels() => Find(static entry => !entry.OnWorldMap);

    public List<LevelData> GetWorldMapLevels() => Find(static entry => entry.OnWorldMap);

    public List<LevelData> GetEventLevels() => Find(static entry => entry.IsEventLevel);

    public List<LevelData> GetTestLevels() => Find(static entry => entry.IsTestLevel);

    /// <summary>
    /// Builds a new list on each call, so a caller may change its list without touching the
    /// catalogue.
    /// </summary>
    private List<LevelData> Find(Func<LevelDataContainer, bool> isWanted) =>
        [.. _levelData.Values.Where(isWanted).Select(static entry => entry.Level)];

    public sealed record LevelDataContainer(string LevelId, LevelData Level)
    {
        /// <summary>
        /// Begins false and can only turn true, through SetLevelIsOnWorldMap.
        /// </summary>
        public bool OnWorldMap { get; private set; }

        /// <summary>
        /// Read from the level at each query rather than copied into the entry.
        /// </summary>
        public bool IsEventLevel => Level.IsEventLevel;

        public bool IsTestLevel => Level.IsTest;

        public void SetLevelIsOnWorldMap() => OnWorldMap = true;
    }
}
