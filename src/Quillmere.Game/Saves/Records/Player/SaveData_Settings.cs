/*
 * Carries the player's settings and video counts between the running game and a save.
 * GetSaveDataObject gathers them from the game's static properties, the audio managers and the
 * current player; Write or Export then stores them. On loading, Read or Import fills the fields,
 * and InitSettingsFromSaveData hands them back to the game. The binary form depends on order and
 * format number, while the keyed form depends on the Keys members.
 */
using Quillmere.Effects;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Market;
using Quillmere.Social;
using Keys = Quillmere.Saves.SyncData_Settings.Keys;

namespace Quillmere.Saves;

/// <summary>What the player has set in the settings, such as sound and music, and how many videos they have watched lately.</summary>
public sealed class SaveData_Settings : IBinarySerialization, ISyncObject
{
    /// <summary>
    /// Write stamps this number, and Read compares the stored one with 2 to 8 to learn which fields
    /// are present. A new field belongs at the end of both methods, with a higher number and its
    /// own check in Read.
    /// </summary>
    public const int Format = 8;

    /// <summary>The preference that decides whether dragons merge five at a time; the record only has a copy.</summary>
    public const string PreferDragonMerge5Key = "m_preferDragonMerge5";

    public bool m_soundOn;
    public bool m_musicOn;
    public bool m_tutorialOn;
    public bool m_noPurchaseModeOn;

    /// <summary>1 for a smooth picture, 0 to spare the battery.</summary>
    public float m_performanceVsBatteryRatio;

    public bool m_tapConfirmOn;
    public bool m_campAutonomyOn;
    public string m_playerName = "";

    // Videos, and since when they are counted, as a file time in UTC.
    public int m_rvChaliceWatchCount;
    /// <summary>
    /// A file time counts steps of 100 nanoseconds since the start of 1601, so one second is
    /// 10,000,000.
    /// </summary>
    public long m_rvChaliceWatchTime;
    public int m_rvDragonSleepWatchCount;
    public long m_rvDragonSleepWatchTime;

    public bool m_isTarnwellEnabled;
    public bool m_preferDragonMerge;

    public SaveData_Settings() { }

    public SaveData_Settings(HWBinaryReader r) => Read(r);

    public SaveData_Settings(SyncData_Settings data) => Import(data);

    /// <summary>
    /// Taking a snapshot also has a side effect: it writes the dragon merge choice to the
    /// preferences, from which InitSettingsFromSaveData later restores it.
    /// </summary>
    public static SaveData_Settings GetSaveDataObject()
    {
        Preferences.Current.SetInt(PreferDragonMerge5Key, Game.PreferDragonMerge5 ? 1 : 0);
        // Without a running game or a player, a blank player supplies the video counts, their
        // times and the Tarnwell flag, so a snapshot can still be built.
        var player = Game.Instance?.player ?? new HWPlayer();
        return new SaveData_Settings
        {
            m_soundOn = AudioManager.Instance.IsSoundOn,
            m_musicOn = MusicManager.Instance.IsMusicOn,
            m_tutorialOn = Game.TutorialOn,
            m_noPurchaseModeOn = Game.NoPurchaseModeOn,
            m_performanceVsBatteryRatio = Modal_Battery.GetPerformanceAsFloat(),
            m_tapConfirmOn = Game.TapConfirmSettingOn,
            m_campAutonomyOn = Game.CampAutonomyOn,
            m_playerName = HWLeaderboardController.PlayerName,
            m_rvChaliceWatchCount = player.rvChaliceWatchCount,
            m_rvChaliceWatchTime = player.rvChaliceWatchTime,
            m_rvDragonSleepWatchCount = player.rvDragonSleepWatchCount,
            m_rvDragonSleepWatchTime = player.rvDragonSleepWatchTime,
            m_isTarnwellEnabled = player.isTarnwellEnabled,
            m_preferDragonMerge = Game.PreferDragonMerge5,
        };
    }

    /// <summary>
    /// Comes after the player record, which makes a new <see cref="HWPlayer"/>. Sound and music are set later, by Game.LoadAudio.
    /// </summary>
    public void InitSettingsFromSaveData()
    {
        Game.TutorialOn = m_tutorialOn;
        Game.NoPurchaseModeOn = m_noPurchaseModeOn;
        Modal_Battery.InitPerformanceWithFloat(m_performanceVsBatteryRatio);
        Game.TapConfirmSettingOn = m_tapConfirmOn;
        Game.CampAutonomyOn = m_campAutonomyOn;
        // Restored from the preference and not from m_preferDragonMerge, so a value that came with
        // a loaded save does not change the choice in the game.
        Game.PreferDragonMerge5 = Preferences.Current.GetInt(PreferDragonMerge5Key) != 0;
        // Without a player, the two counts, their two times and the Tarnwell flag are not applied;
        // the settings above and the player name below still are.
        if (Game.Instance?.player is { } player)
        {
            (player.rvChaliceWatchCount, player.rvChaliceWatchTime) = (m_rvChaliceWatchCount, m_rvChaliceWatchTime);
            // Must follow the assignment, so that it works on the loaded count and time. In the
            // other order, the loaded pair would overwrite whatever it had changed.
            player.ResetRvChaliceCount();
            (player.rvDragonSleepWatchCount, player.rvDragonSleepWatchTime) = (m_rvDragonSleepWatchCount, m_rvDragonSleepWatchTime);
            player.ResetRvDragonSleepCount();
            player.isTarnwellEnabled = m_isTarnwellEnabled;
        }

        HWLeaderboardController.PlayerName = m_playerName;
    }

    public void Write(HWBinaryWriter w)
    {
        // The values that follow carry no names or lengths, so this order is the layout. Swapping
        // two lines here without doing the same in Read would put values into the wrong fields.
        w.Write(Format);
        w.Write(m_soundOn);
        w.Write(m_musicOn);
        w.Write(m_tutorialOn);
        w.Write(m_noPurchaseModeOn);
        w.Write(m_performanceVsBatteryRatio);
        w.Write(m_tapConfirmOn);
        w.Write(m_campAutonomyOn);
        w.Write(m_playerName);
        w.Write(m_rvChaliceWatchCount);
        w.Write(m_rvChaliceWatchTime);
        w.Write(m_rvDragonSleepWatchCount);
        w.Write(m_rvDragonSleepWatchTime);
        w.Write(m_isTarnwellEnabled);
        w.Write(m_preferDragonMerge);
    }

    public void Read(HWBinaryReader r)
    {
        // The stored version steers the rest of the method. A file of format 5, for example, has
        // the performance ratio, both switches and the name, but ends there.
        var format = r.ReadFormat(nameof(SaveData_Settings), Format);
        m_soundOn = r.Read<bool>();
        m_musicOn = r.Read<bool>();
        m_tutorialOn = r.Read<bool>();
        m_noPurchaseModeOn = r.Read<bool>();
        // A value that an older format lacks must not be read, or the reader would take bytes that
        // belong to whatever comes next. Here format 1 gets 1, the smooth picture.
        m_performanceVsBatteryRatio = format >= 2 ? r.Read<float>() : 1;
        // The && stops before the read when the format is too old, so format 2 gives false and
        // consumes nothing.
        m_tapConfirmOn = format >= 3 && r.Read<bool>();
        // The test is turned round because the default is true: format 3 gives true without a
        // read, and format 4 takes the stored value.
        m_campAutonomyOn = format < 4 || r.Read<bool>();
        m_playerName = format >= 5 ? r.Read<string>() : "";
        // Older records end here. The fields below keep what they had, which is zero and false in
        // an object just made by the reader constructor.
        if (format < 6)
            return;

        m_rvChaliceWatchCount = r.Read<int>();
        m_rvChaliceWatchTime = r.Read<long>();
        m_rvDragonSleepWatchCount = r.Read<int>();
        m_rvDragonSleepWatchTime = r.Read<long>();
        // Formats 7 and 8 each added one flag. A format 7 file therefore supplies this one and
        // leaves the next at false, without reading past its end.
        m_isTarnwellEnabled = format >= 7 && r.Read<bool>();
        m_preferDragonMerge = format >= 8 && r.Read<bool>();
    }

    /// <summary>
    /// No format number is set here, unlike in Write. Import therefore looks up each setting by key
    /// and has no defaults by version.
    /// </summary>
    public HWSyncObject Export() => new SyncData_Settings
    {
        [Keys.Sound] = m_soundOn,
        [Keys.Music] = m_musicOn,
        [Keys.Tutorial] = m_tutorialOn,
        [Keys.ChildMode] = m_noPurchaseModeOn,
        [Keys.Performance] = m_performanceVsBatteryRatio,
        [Keys.TapConfirm] = m_tapConfirmOn,
        [Keys.CampAutonomy] = m_campAutonomyOn,
        [Keys.PlayerName] = m_playerName,
        [Keys.RvChaliceWatchCount] = m_rvChaliceWatchCount,
        [Keys.RvChaliveWatchTime] = m_rvChaliceWatchTime,
        [Keys.RvDragonSleepWatchCount] = m_rvDragonSleepWatchCount,
        [Keys.RvDragonSleepWatchTime] = m_rvDragonSleepWatchTime,
        [Keys.IsTarnwellEnabled] = m_isTarnwellEnabled,
        [Keys.PreferDragonMerge] = m_preferDragonMerge,
    };

    public void Import(HWSyncObject syncData)
    {
        m_soundOn = syncData.GetBool(Keys.Sound);
        m_musicOn = syncData.GetBool(Keys.Music);
        m_tutorialOn = syncData.GetBool(Keys.Tutorial);
        m_noPurchaseModeOn = syncData.GetBool(Keys.ChildMode);
        m_performanceVsBatteryRatio = syncData.GetFloat(Keys.Performance);
        m_tapConfirmOn = syncData.GetBool(Keys.TapConfirm);
        m_campAutonomyOn = syncData.GetBool(Keys.CampAutonomy);
        // A null name becomes an empty one, as in a new record.
        m_playerName = syncData.GetString(Keys.PlayerName) ?? "";
        m_rvChaliceWatchCount = syncData.GetInt(Keys.RvChaliceWatchCount);
        m_rvChaliceWatchTime = syncData.GetLong(Keys.RvChaliveWatchTime);
        m_rvDragonSleepWatchCount = syncData.GetInt(Keys.RvDragonSleepWatchCount);
        m_rvDragonSleepWatchTime = syncData.GetLong(Keys.RvDragonSleepWatchTime);
        m_isTarnwellEnabled = syncData.GetBool(Keys.IsTarnwellEnabled);
        m_preferDragonMerge = syncData.GetBool(Keys.PreferDragonMerge);
    }
}

public sealed class SyncData_Settings : HWSyncObject
{
    /// <summary>
    /// Two members differ from the fields they carry: ChildMode stands for m_noPurchaseModeOn and
    /// RvChaliveWatchTime for m_rvChaliceWatchTime. Export and Import must use the same member for
    /// a value to survive the round trip.
    /// </summary>
    public enum Keys
    {
        Sound, Music, Tutorial, ChildMode, Performance, TapConfirm, CampAutonomy, PlayerName, RvChaliceWatchCount, RvChaliveWatchTime,
        RvDragonSleepWatchCount, RvDragonSleepWatchTime, IsTarnwellEnabled, PreferDragonMerge,
    }
}
