using Quillmere.Engine.Widgets;

namespace Quillmere.Progress;

/// <summary>Keeps a bar and a label at the time that a chest still needs. The text is made once a second.</summary>
internal struct ChestCountdown
{
    /// <summary>So that a bar which has just begun is seen to have.</summary>
    public const float Prefill = 0.01f;

    private int? _secondsShown;

    public void Show(VictoryChestVO chest, Slider bar, Label label)
    {
        if (_secondsShown == chest.TimeToUnlockInSeconds)
            return;

        _secondsShown = chest.TimeToUnlockInSeconds;
        label.Text = chest.GetFormattedTimeRemaining();
        bar.Value = (float)chest.GetRemainingTimePercentage() + Prefill;
    }
}
