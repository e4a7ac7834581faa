using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Texts;
using Quillmere.Languages;

namespace Quillmere.Flow;

/// <summary>Clouds that close over one scene and part over the next. They outlive the change, and have a camera of their own.</summary>
public sealed class SceneCurtain : Renderer
{
    private const float SecondsToClose = 0.22f;
    private const float SecondsToPart = 0.32f;

    /// <summary>The first frames of a new scene take longer than others.</summary>
    private const float SecondsBeforeParting = 0.06f;

    /// <summary>So long they wait for the pictures of the new scene, and before that for their own.</summary>
    private const float LongestPainting = 0.35f;

    // What the template fills.
    public Picture Bank = null!;

    public TextRenderer Caption = null!;
    public TextRenderer Progress = null!;

    /// <summary>From 0, nothing of them to be seen, to 1, nothing but them. Above 1 they wait before they part.</summary>
    private float _closed;

    private bool _isClosing;
    private float _patience;

    /// <summary>Tests don't wait for it.</summary>
    public static bool IsInstant { get; set; }

    public bool IsClosed => _closed >= 1 || IsInstant;

    /// <summary>The player is about to leave: then the clouds come without delay.</summary>
    public void MakeReady() => Stage.Content.Pictures.PaintAhead(Stage, Bank.Name);

    public void Close(string caption)
    {
        (_isClosing, _patience) = (true, LongestPainting);
        Caption.Text = caption;
        Progress.Text = "";
        SceneObject.Active = !IsInstant;
    }

    /// <summary>How much has come of what the next scene must wait for.</summary>
    public void ShowProgress(float share) => Progress.Text = share is > 0 and < 1 ? Digits.Percent(share) : "";

    public void Part()
    {
        (_isClosing, _patience) = (false, LongestPainting);
        if (_closed >= 1)
            _closed = 1 + SecondsBeforeParting / SecondsToPart;
    }

    private float Share => Math.Min(_closed, 1);

    internal static void Reset() => IsInstant = false;

    protected override void OnStep()
    {
        var waits = _isClosing ? !Bank.IsPainted : _closed >= 1;
        if (waits && Stage.Content.Pictures.IsPainting && (_patience -= Stage.Clock.UnscaledDelta) > 0)
            return;

        var step = Stage.Clock.UnscaledDelta / (_isClosing ? SecondsToClose : -SecondsToPart);
        _closed = Math.Max(_isClosing ? Math.Min(_closed + step, 1) : _closed + step, 0);
        Caption.Opacity = Progress.Opacity = Bank.IsPainted ? Math.Max(2 * Share - 1, 0) : 0; // not before clouds lie behind them
        SceneObject.Active = _isClosing || _closed > 0; // the frame in which the window is minimised takes no time
        Redraw();
    }

    /// <summary>From both sides of the screen over its middle.</summary>
    protected override void Draw(Quads quads)
    {
        const float HalfHeight = 1; // as the camera has it
        const float Overlap = 0.26f; // more than is ragged of a bank
        var width = 2 * HalfHeight * Bank.Size.X / Bank.Size.Y;
        var away = Stage.Screen.Aspect * HalfHeight;
        var edge = float.Lerp(-away, width * Overlap, 1 - (1 - Share) * (1 - Share));

        // Each ends in the middle, at its mirror image: one over the other, their rows would cut slivers out of each other.
        var end = Math.Min(edge, 0);
        var shown = 1 - (edge - end) / width;
        quads.Add(Bank.Region.Part(0, 0, shown, 1), edge - width, -HalfHeight, end, HalfHeight, Colour.White);
        quads.Add(Bank.Region.Part(shown, 0, 0, 1), -end, -HalfHeight, width - edge, HalfHeight, Colour.White);

        // On a very wide screen they go on in a mirror.
        quads.Add(Bank.Region.Part(1, 0, 0, 1), edge - 2 * width, -HalfHeight, edge - width, HalfHeight, Colour.White);
        quads.Add(Bank.Region.Part(0, 0, 1, 1), width - edge, -HalfHeight, 2 * width - edge, HalfHeight, Colour.White);
    }
}
