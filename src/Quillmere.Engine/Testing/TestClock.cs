namespace Quillmere.Engine.Testing;

/// <summary>A clock that only frames and the test move. Local time is UTC plus <see cref="LocalOffset"/>.</summary>
public sealed class TestClock : Clock
{
    private DateTime _now = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    public TimeSpan LocalOffset { get; set; } = TimeSpan.Zero;

    public override DateTime UtcNow => _now;

    public override DateTime LocalNow => LocalTimeAt(_now);

    public override DateTime LocalTimeAt(DateTime utc) => DateTime.SpecifyKind(utc + LocalOffset, DateTimeKind.Local);

    public void SetUtcNow(DateTime now) => _now = now;

    public override void Advance(float seconds)
    {
        base.Advance(seconds);
        _now += TimeSpan.FromSeconds(seconds);
    }
}
