using Quillmere.Engine;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Core;

/// <summary>A point in time in whole seconds since 1970, mostly an appointment in the future.</summary>
public sealed class TimeStamp
{
    public static readonly DateTime K_UNIX_EPOCH = DateTime.UnixEpoch;

    public ulong m_timestamp;

    /// <summary>Now.</summary>
    public TimeStamp() => SetToNow();

    public TimeStamp(int secondsFromNow) => ResetTo(secondsFromNow);

    public TimeStamp(SaveData_TimeStamp data) => InitFromSaveData(data);

    public TimeStamp(HWBinaryReader r) : this(new SaveData_TimeStamp(r)) { }

    public static TimeStamp Current => new();

    /// <summary>Negative once it has passed.</summary>
    public int SecondsLeft => Appointment_SecondsUntil();

    public bool Going => Appointment_SecondsUntil() > 0;

    public bool Done => Appointment_SecondsUntil() < 1;

    private static ulong Now => (ulong)(Clock.Current.UtcNow - K_UNIX_EPOCH).TotalSeconds;

    public static implicit operator ulong(TimeStamp stamp) => stamp.m_timestamp;

    /// <summary>Wraps for differences of more than 68 years.</summary>
    public static int GetElapsedSecondsSince(TimeStamp initialTimeStamp) => unchecked((int)(Now - initialTimeStamp.m_timestamp));

    internal bool IsLaterThan(int secondsFromNow) => m_timestamp > Now + (ulong)secondsFromNow;

    public void SetToNow() => m_timestamp = Now;

    public void ResetTo(int secondsFromNow) => m_timestamp = unchecked(Now + (ulong)secondsFromNow);

    public void InitFromSaveData(SaveData_TimeStamp data) => m_timestamp = data.m_timestamp;

    public SaveData_TimeStamp GetSaveDataObject() => new() { m_timestamp = m_timestamp };

    public void Write(HWBinaryWriter w) => GetSaveDataObject().Write(w);

    public int Appointment_SecondsUntil() => -GetElapsedSecondsSince(this);

    /// <summary>How many cycles have begun since the appointment: 0 before it, 1 from its own second on.</summary>
    /// <param name="cycleLengthSeconds">0 gives 0.</param>
    /// <param name="makeTimerCurrent">Moves the appointment to the end of the running cycle.</param>
    public int Appointment_GetElapsedCycles(int cycleLengthSeconds, bool makeTimerCurrent)
    {
        var elapsed = GetElapsedSecondsSince(this);
        if (cycleLengthSeconds == 0 || elapsed < 0)
            return 0;

        if (makeTimerCurrent)
            Appointment_MakeCurrent(cycleLengthSeconds);
        return elapsed / cycleLengthSeconds + 1;
    }

    /// <summary>Moves a past appointment to its next repetition after now.</summary>
    public void Appointment_MakeCurrent(int cycleLengthSeconds)
    {
        var elapsed = GetElapsedSecondsSince(this);
        if (elapsed >= 0)
            ResetTo(cycleLengthSeconds - elapsed % cycleLengthSeconds);
    }

    public string GetDisplayStringOfCountdown(bool addLeadingZeros, int numberOfSignificantSections) =>
        CPRConverter.GetNumberByLocalize(Timer.GetDisplayString(SecondsLeft, addLeadingZeros, numberOfSignificantSections));

    /// <summary>False for the future.</summary>
    public bool HappenedWithin_Hours(int numHours) => !Going && Now - m_timestamp <= (ulong)numHours * 3600;

    public bool HappenedWithin_Days(int numDays) => HappenedWithin_Hours(numDays * 24);
}
