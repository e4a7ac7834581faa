using Quillmere.Saves;

namespace Quillmere.Core;

/// <summary>A countdown in seconds. It has no clock: its owner tells it how much time has passed.</summary>
public sealed partial class Timer
{
    private float _timeLeft;
    private float _originalTime;
    private RangeF? _timeRange;

    public Timer() : this(1) { }

    public Timer(float seconds) => Set(seconds);

    public Timer(float hours, float minutes, float seconds) => Set(GetSeconds(hours, minutes, seconds));

    public Timer(float min, float max) : this(new RangeF(min, max)) { }

    /// <summary>Every reset draws a new length from the range.</summary>
    public Timer(RangeF lifeRange)
    {
        _timeRange = lifeRange;
        Reset();
    }

    public Timer(SaveData_Timer data) => InitFromSaveData(data);

    public float TimeLeft => _timeLeft;

    public float Time => _timeLeft;

    public float OriginalTime => _originalTime;

    public bool Done => _timeLeft <= 0;

    public bool Going => _timeLeft > 0;

    public float PercentElapsed => (_originalTime - _timeLeft) / _originalTime;

    public float PercentLeft => _timeLeft / _originalTime;

    public static float GetSeconds(float hours, float minutes, float seconds) => hours * 3600 + minutes * 60 + seconds;

    /// <summary>Counts down, also below zero.</summary>
    public void Update(float deltaTime) => _timeLeft -= deltaTime;

    /// <param name="deltaTime">Seconds that have passed; negative ones give time back.</param>
    /// <param name="clamp">Stops at zero on the way down and at the full length on the way up.</param>
    public void Update(float deltaTime, bool clamp)
    {
        _timeLeft -= deltaTime;
        if (!clamp)
            return;

        if (deltaTime > 0 && _timeLeft < 0)
            _timeLeft = 0;
        else if (deltaTime < 0 && _timeLeft > _originalTime)
            _timeLeft = _originalTime;
    }

    public void AddTime(float deltaTime) => _timeLeft += deltaTime;

    public void Set(float newLifetime) => _timeLeft = _originalTime = newLifetime;

    /// <summary>Draws once from this range; later resets go on with the timer's own.</summary>
    public void Set(RangeF newLifetimeRange) => Set(newLifetimeRange.Random());

    public void SetOriginalTime(float newLifetime)
    {
        _originalTime = newLifetime;
        _timeLeft = MathF.Min(_timeLeft, newLifetime);
    }

    public void Reset() => Set(_timeRange?.Random() ?? _originalTime);

    public void ResetToPercent(float percentLeft) => _timeLeft = _originalTime * percentLeft;

    public void Invert() => _timeLeft = _originalTime - _timeLeft;

    public void TimeTravelTo(float updatedTime) => _timeLeft = updatedTime;

    public SaveData_Timer GetSaveDataObject() => new()
    {
        m_timeLeft = _timeLeft,
        m_originalTime = _originalTime,
        m_exists_timeRange = _timeRange is not null,
        m_timeRange = _timeRange?.GetSaveDataObject(),
    };

    /// <summary>A record without a range leaves the timer's own as it is.</summary>
    public void InitFromSaveData(SaveData_Timer data)
    {
        _timeLeft = data.m_timeLeft;
        _originalTime = data.m_originalTime;
        if (data is { m_exists_timeRange: true, m_timeRange: { } range })
            _timeRange = new RangeF(range);
    }

    public override string ToString() => $"Timer: {_timeLeft}";
}
