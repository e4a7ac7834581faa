/*
 * Holds all that is saved of a level and moves it through a binary stream; the other half of the
 * class does the same for a tree. Read accepts formats from 1 up and takes each part only if the
 * format has it, filling goals and play time with defaults where they are missing. Damage in the
 * goals, the times or the completion flag is recorded and survived, while damage elsewhere goes to
 * the caller. A static field shares the record with the code that builds the level, until
 * DisposeLoadedData or Reset clears it.
 */
using System.IO;
using Quillmere.Core;
using Quillmere.Flow;

namespace Quillmere.Saves;

/// <summary>The saved state of one level or camp, in a file under the level's id.</summary>
public sealed partial class SaveData_Level : IBinarySerialization, ISyncObject
{
    /// <summary>
    /// SaveData_LevelVersion checks against this number too, as it reads the head of the same
    /// stream.
    /// </summary>
    public const int Format = 8;

    /// <summary>The record from which a level is being built just now, if it has one.</summary>
    public static SaveData_Level? CurrentLoadedData;

    /// <summary>Of the map on which the level was begun; -1 when the file does not tell.</summary>
    public float m_mapVersion = -1;

    public int m_currentPoints;
    public SaveData_Board? m_boardData;
    public List<SaveData_DrawnObject>? m_drawnObjectsData;
    public SaveData_Camera? m_cameraData;
    public List<SaveData_Goal>? m_goals;
    public SaveData_Timer? m_playTimeData;
    /// <summary>
    /// Decides whether a director follows in the stream; when it is true, Write needs
    /// m_enemyDirector to be set.
    /// </summary>
    public bool m_enemyDirector_exists;
    public SaveData_EnemyDirector? m_enemyDirector;
    public bool m_rewardsSavedToFile;
    public bool m_levelComplete;

    /// <summary>Seconds left of a challenge.</summary>
    public float m_timeRemaining = -1;

    public int m_numTimePurchases;

    /// <summary>For whoever looks into the file; nothing reads it back.</summary>
    public string m_assetMapVersion = "";

    public SaveData_Level() { }

    public SaveData_Level(HWBinaryReader r) => Read(r);

    public SaveData_Level(HWSyncObject data) => Import(data);

    public static void DisposeLoadedData()
    {
        // The reference has to go before the collection, or the record would still be reachable
        // and could not be freed.
        CurrentLoadedData = null;
        Globals.GarbageCollect();
    }

    /// <summary>Board, objects, camera, goals and play time have to be there.</summary>
    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_mapVersion);
        w.Write(m_currentPoints);
        m_boardData!.Write(w);
        // The count goes ahead of the objects, as with the goals below, because the records have
        // no end mark.
        w.Write(m_drawnObjectsData!.Count);
        foreach (var saved in m_drawnObjectsData)
            saved.Write(w);
        m_cameraData!.Write(w);
        w.Write(m_goals!.Count);
        foreach (var goal in m_goals)
            goal.Write(w);
        m_playTimeData!.Write(w);
        w.Write(m_enemyDirector_exists);
        if (m_enemyDirector_exists)
            m_enemyDirector!.Write(w);
        w.Write(m_rewardsSavedToFile);
        w.Write(m_levelComplete);
        w.Write(m_timeRemaining);
        w.Write(m_numTimePurchases);
        w.Write(m_assetMapVersion);
    }

    /// <summary>Every format added something at the end, apart from the map version.</summary>
    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_Level), Format);
        // The version sits right behind the format so that SaveData_LevelVersion can get it
        // without reading the rest. Older streams have the points in this place, and the field
        // stays at its present value, -1 in a new record.
        if (format >= 5)
            m_mapVersion = r.Read<float>();
        m_currentPoints = r.Read<int>();
        m_boardData = new SaveData_Board(r);
        m_drawnObjectsData = r.ReadRecords(static r => new SaveData_DrawnObject(r));
        if (format >= 2)
            m_cameraData = new SaveData_Camera(r);
        // Set even when the format has no goals, since Write needs a list; format 2 thus gives an
        // empty one.
        m_goals = [];
        if (format >= 3)
            ReadGoals(r);
        // A timer in its starting state stands in until ReadTimes succeeds, so that Write finds
        // one after formats 1 to 3 or after damage.
        m_playTimeData = new Timer().GetSaveDataObject();
        if (format >= 4)
            TryRead(4, () => ReadTimes(r));
        if (format >= 6)
            TryRead(6, () => m_levelComplete = r.Read<bool>());
        // These two values and the string below are read outside TryRead, so an error in them ends
        // the whole Read.
        if (format >= 7)
        {
            m_timeRemaining = r.Read<float>();
            m_numTimePurchases = r.Read<int>();
        }

        if (format >= 8)
            m_assetMapVersion = r.Read<string>();
    }

    internal static void Reset() => CurrentLoadedData = null;

    private void ReadGoals(HWBinaryReader r)
    {
        var count = r.ReadCount();
        // The local and the field are the same list, so goals added before an error are kept: if
        // the third of 5 is damaged, the first two remain. The count is read before the try, so an
        // error there goes to the caller.
        var goals = m_goals = [];
        try
        {
            while (goals.Count < count)
                goals.Add(new SaveData_Goal(r));
        }
        catch (Exception exception) when (IsDamage(exception))
        {
            ErrorSink.Record(exception, "Error loading goals for this level. "
                + $"Expected {count} goals, but only found {goals.Count}.\nWill let the rest of the goals reset to default data.");
        }
    }

    private void ReadTimes(HWBinaryReader r)
    {
        // Held back in a local and assigned last, so that an error further on leaves the default
        // timer in place.
        var playTime = new SaveData_Timer(r);
        m_enemyDirector_exists = r.Read<bool>();
        if (m_enemyDirector_exists)
            m_enemyDirector = new SaveData_EnemyDirector(r);
        m_rewardsSavedToFile = r.Read<bool>();
        m_playTimeData = playTime;
    }

    /// <summary>
    /// Runs one step of Read and records damage instead of passing it on. Fields that the step has
    /// set before the error keep their new values.
    /// </summary>
    private static void TryRead(int format, Action read)
    {
        try
        {
            read();
        }
        catch (Exception exception) when (IsDamage(exception))
        {
            ErrorSink.Record(exception, $"Failed to load Format {format} data for current level. Using default values.");
        }
    }

    /// <summary>
    /// Covers a stream that ends too early, as EndOfStreamException is an IOException, and badly
    /// formed values. Other exceptions pass through both catch filters.
    /// </summary>
    private static bool IsDamage(Exception exception) => exception is IOException or FormatException;
}
