using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Widgets;

namespace Quillmere.Online;

/// <summary>Lets a form be filled from the keyboard: Tab and Enter lead on, Shift and Tab back, and the last Enter sends it.</summary>
public sealed class FormKeys : Component
{
    public List<TextField> lines = [];

    private TextField? _ended;
    private bool _hasJustOpened;

    public Action? Sent { get; set; }

    protected override void OnCreate()
    {
        foreach (var line in lines)
            line.Submitted += _ => _ended = line;
    }

    protected override void OnEnable() => _hasJustOpened = true; // its lines may not be shown yet

    // Late, or the next line would hear the same key.
    protected override void OnLateStep()
    {
        if (_hasJustOpened)
            lines[0].TakeFocus();
        _hasJustOpened = false;

        if (_ended == lines[^1])
            Sent?.Invoke();
        else if (_ended is not null)
            Go(1, from: _ended);
        else if (Stage.Input.WasPressed(Key.Tab) && lines.Find(static line => line.IsFocused) is { } focused)
            Go(Stage.Input.IsHeld(Key.LeftShift) || Stage.Input.IsHeld(Key.RightShift) ? -1 : 1, from: focused);
        _ended = null;
    }

    private void Go(int step, TextField from) => lines[(lines.IndexOf(from) + step + lines.Count) % lines.Count].TakeFocus();
}
