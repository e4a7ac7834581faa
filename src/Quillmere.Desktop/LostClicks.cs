using System.Numerics;

namespace Quillmere.Desktop;

/// <summary>
/// Finds the clicks that the window library has lost. It compares the button between two looks, so that a press and release between
/// them are nothing to it. The display reports each press, but either may be first.
/// </summary>
internal sealed class LostClicks
{
    /// <summary>By then the other has reported the press, too, if it ever will.</summary>
    private const int LooksToWait = 3;

    private readonly Queue<Vector2> _awaited = new(); // the library has yet to report them
    private int _looksSinceReport;
    private int _looksSinceEarlyPress = LooksToWait; // the display has yet to report it

    public bool IsWaiting => _awaited.Count > 0;

    /// <param name="reported">Where the display has seen presses since the last look.</param>
    /// <param name="isPressed">The library has seen one.</param>
    /// <param name="isDown">So says the display. A window manager may hold a press back, but not beyond its end.</param>
    /// <param name="lost">Takes the places of lost clicks. They came before the press that the library has seen.</param>
    /// <returns>Where that press was, if the display has said so.</returns>
    public Vector2? Look(List<Vector2> reported, bool isPressed, bool isDown, List<Vector2> lost)
    {
        _looksSinceReport++;
        _looksSinceEarlyPress++;
        foreach (var place in reported)
        {
            if (_looksSinceEarlyPress <= LooksToWait)
            {
                _looksSinceEarlyPress = LooksToWait + 1;
                continue;
            }

            _awaited.Enqueue(place);
            _looksSinceReport = 0;
        }

        if (isPressed)
        {
            while (_awaited.Count > 1)
                lost.Add(_awaited.Dequeue());
            if (_awaited.TryDequeue(out var place))
                return place;
            _looksSinceEarlyPress = 0;
        }
        else if (_looksSinceReport >= LooksToWait && !isDown)
        {
            lost.AddRange(_awaited);
            _awaited.Clear();
        }

        return null;
    }
}
