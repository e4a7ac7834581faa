/*
 * Completes the word being typed in the console. An edit or the completion key calls Suggest,
 * which builds the lists; Select then marks one row and hands each window its list. While lists
 * are open Complete takes the keys, and Apply writes the chosen name back into the line.
 */
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;

namespace Quillmere.DevTools;

// Lists of what the line could become hang below it: the arrows choose, Tab takes, Escape puts them away.
public sealed partial class DeveloperConsole
{
    private const float SecondsBetweenScans = 5;

    public List<CompletionWindow> windows = [];
    public Key autocompleteKeyCode = Key.Tab;

    /// <summary>No objects, components or members are completed.</summary>
    public bool onlyAcceptAliases;

    private readonly List<string> _objectNames = [];
    /// <summary>
    /// Negative infinity makes the first request scan, however early it comes.
    /// </summary>
    private double _scannedAt = double.NegativeInfinity;
    private Completion[] _lists = [];
    private int _window;
    private int _row;

    private void Suggest()
    {
        var aliases = aliasList.Select(static alias => alias.aliasName).Distinct();
        var typed = WithoutPrefix(input.Text);
        _lists =
            typed.Length == 0 ? [] : Completion.For(typed, onlyAcceptAliases ? aliases : ObjectNames().Concat(aliases), onlyAcceptAliases);
        Select(window: 0, row: 0);
    }

    private void Dismiss()
    {
        _lists = [];
        Select(window: 0, row: 0);
    }

    /// <summary>Obeys the keys; false while there is nothing to complete.</summary>
    private bool Complete()
    {
        var keys = Stage.Input;
        if (_lists.Length == 0)
        {
            // Lists opened here still answer false, so this frame's arrows go to the history.
            if (keys.WasReleased(autocompleteKeyCode))
                Suggest();
            return false;
        }

        if (keys.WasReleased(autocompleteKeyCode))
            Apply(_window, _row);
        else if (keys.WasReleased(Key.Escape))
            Dismiss();
        else if ((Step(Key.Left, Key.Right), Step(Key.Up, Key.Down)) is var (across, down) and not (0, 0))
            Select(_window + across, _row + down);
        return true;

        // Opposite keys typed in one frame cancel out to 0.
        int Step(Key back, Key on) => (keys.WasTyped(on) ? 1 : 0) - (keys.WasTyped(back) ? 1 : 0);
    }

    private void Select(int window, int row)
    {
        // The inner Max keeps the upper bound at 0 when there are no lists, as Clamp throws if it
        // falls below the lower one. For the same reason each list needs at least one name.
        _window = Math.Clamp(window, 0, Math.Max(_lists.Length - 1, 0));
        _row = _lists.Length == 0 ? 0 : Math.Clamp(row, 0, _lists[_window].Names.Length - 1);
        for (var i = 0; i < windows.Count; i++)
            windows[i].Show(_lists.ElementAtOrDefault(i), i == _window ? _row : -1);
    }

    /// <summary>The choice takes the place of the last dotted part.</summary>
    private void Apply(int window, int row)
    {
        // With "print Camera.po" the last part is "po", so "print Camera." is kept and the chosen
        // name follows it.
        var lastPart = WithoutPrefix(input.Text).Split('.')[^1];
        Write(input.Text[..^lastPart.Length] + _lists[window].Names[row]);
    }

    private List<string> ObjectNames()
    {
        // Walking the whole tree at each keystroke would be slow, so names may be up to five
        // seconds old. Callers get the shared list itself and must not change it.
        if (Stage.Clock.UnscaledTime - _scannedAt < SecondsBetweenScans)
            return _objectNames;

        _scannedAt = Stage.Clock.UnscaledTime;
        _objectNames.Clear();
        _objectNames.AddRange(Stage.Roots.SelectMany(ActiveNamesFrom).Distinct());
        return _objectNames;

        // An inactive object hides all its descendants too, and a parent comes before its
        // children.
        static IEnumerable<string> ActiveNamesFrom(SceneObject node) =>
            node.Active ? node.Children.SelectMany(ActiveNamesFrom).Prepend(node.Name) : [];
    }
}
