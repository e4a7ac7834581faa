/*
 * Slows the game to a target frame rate by running useless loops in each step. OnStep measures the
 * last frame, moves the number of loops a little towards the target and then wastes them, so the
 * rate settles over many frames. At set intervals a spike multiplies the loops for one frame.
 */
using System.Globalization;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.DevTools;

/// <summary>Wastes time until the game runs as slowly as on a poor device.</summary>
public sealed class LowFramerateSimulator : Component
{
    private const int FramesAveraged = 10;
    private const int LoopDelta = 10_000;
    private const float AllowedVariance = 0.03f;
    private const int FramesOfASpike = 60;

    public float m_targetFPS = 5;

    /// <summary>0 for no spikes.</summary>
    public float m_lagSpikeEveryNSeconds;

    public Label? m_labelTarget;
    public Label? m_labelFPSAvg;
    public Label? m_labelTimeWasterLoops;

    private readonly Queue<float> _recentFrameTimes = new(FramesAveraged);
    private Timer _spikeTimer = new(0);
    private float _spikePeriod;
    /// <summary>
    /// The sum of what the queue holds, kept up to date so that the average needs no walk through
    /// it.
    /// </summary>
    private float _recentSeconds;

    public float TargetFrameTime => 1 / m_targetFPS;

    public bool UseLagSpikes => m_lagSpikeEveryNSeconds > 0;

    public int NumWasterLoops { get; private set; }

    protected override void OnStep()
    {
        var seconds = Stage.Clock.RealDelta;
        if (_recentFrameTimes.Count == FramesAveraged)
            _recentSeconds -= _recentFrameTimes.Dequeue();
        _recentFrameTimes.Enqueue(seconds);
        _recentSeconds += seconds;

        // Above 1 the frame was too short: a target of 0.2 over 0.1 seconds gives 2 and adds
        // 10,000 loops, while 0.25 seconds gives 0.8 and takes as many away. At 0.198 it is 1.01,
        // within the variance, and nothing changes.
        var share = TargetFrameTime / seconds;
        if (MathF.Abs(1 - share) > AllowedVariance)
            NumWasterLoops = Math.Max(0, NumWasterLoops + (share > 1 ? LoopDelta : -LoopDelta));
        Waste(IsSpikeDue(seconds) ? 1 + FramesOfASpike : 1);

        var culture = CultureInfo.InvariantCulture;
        m_labelTarget?.Text = m_targetFPS.ToString(culture);
        // Ten frames in 2 seconds show as 5.
        m_labelFPSAvg?.Text = Globals.TruncateFloatString((_recentFrameTimes.Count / _recentSeconds).ToString(culture), 1);
        m_labelTimeWasterLoops?.Text = NumWasterLoops.ToString(culture);
    }

    private bool IsSpikeDue(float seconds)
    {
        // A changed period starts a new timer, so time counted under the old one is dropped.
        if (_spikePeriod != m_lagSpikeEveryNSeconds)
            _spikeTimer = new Timer(_spikePeriod = m_lagSpikeEveryNSeconds);
        else
            _spikeTimer.Update(seconds);
        if (!UseLagSpikes || !_spikeTimer.Done)
            return false;

        _spikeTimer.Reset();
        return true;
    }

    private void Waste(int times)
    {
        // Counted as long, because 61 times 40,000,000 loops would overflow an int.
        for (var i = 0L; i < (long)times * NumWasterLoops; i++)
            _ = Globals.RandomFloat() * Globals.RandomFloat();
    }
}
