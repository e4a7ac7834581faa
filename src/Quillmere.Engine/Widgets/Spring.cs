namespace Quillmere.Engine.Widgets;

/// <summary>The scale of a part that the player presses: it shrinks under the finger and springs back when let go.</summary>
internal struct Spring
{
    private const float PressSeconds = 0.06f;
    private const float ReleaseSeconds = 0.18f;
    private const float Overshoot = 1.06f;

    private float _from;
    private float _to;
    private float _seconds;
    private bool _isReleasing;

    public Spring() => Scale = _from = _to = 1;

    public float Scale { get; private set; }

    public bool IsMoving { get; private set; }

    public void Press(float to) => Start(to, isReleasing: false);

    public void Release() => Start(1, isReleasing: true);

    /// <summary>Answers by how much the scale has changed.</summary>
    public float Step(float seconds)
    {
        var before = Scale;
        _seconds += seconds;
        var t = Math.Min(1, _seconds / (_isReleasing ? ReleaseSeconds : PressSeconds));
        IsMoving = t < 1;
        if (!_isReleasing)
            Scale = _from + (_to - _from) * t;
        else if (t < 0.5f)
            Scale = _from + (Overshoot - _from) * MathF.Sin(t * MathF.PI);
        else
            Scale = 1 + (Overshoot - 1) * MathF.Cos((t - 0.5f) * MathF.PI);
        if (t >= 1)
            Scale = _to;
        return Scale / before;
    }

    private void Start(float to, bool isReleasing)
    {
        (_from, _to, _seconds, _isReleasing, IsMoving) = (Scale, to, 0, isReleasing, true);
    }
}
