/*
 * Runs typed lines as commands and shows their results together with the game's log. Init must be
 * given a class first, as its public static methods become both the commands and the words to
 * complete. OnStep drives the rest each frame: it opens or closes, slides the box, refreshes the
 * output, and gives the keys first to completion and then to the history. Text reaches the output
 * through PrintToConsole, which only marks it as old; the label is rebuilt later, while the
 * console is open.
 */
using System.Linq;
using System.Reflection;
using System.Text.RegularExpressions;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.DevTools;

/// <summary>A command line that slides down over the game, with a history and the log above it.</summary>
public sealed partial class DeveloperConsole : Component
{
    private const string PrintPrefix = "print ";
    private const int MostLinesShown = 200;
    private const int LongestWordShown = 90; // a label shrinks until its longest word fits, and servers send packed documents

    public Widget box = null!;
    public TextField input = null!;
    public Label output = null!;
    public ScrollView outputArea = null!;

    public float ySizePercent = 0.5f;
    public float xSizePercent = 0.9f;
    public float transitionTime = 1;
    public string disallowedChars = "`";
    public Key toggleKeyCode = Key.Backquote;
    public bool copyLogOutput = true;
    public List<DeveloperConsoleAlias> aliasList = [];

    private readonly List<string> _history = [];
    private readonly List<string> _output = [];
    private CommandSet _commands = new();
    /// <summary>
    /// Position in the history; equal to its count, it stands for the new line below the last
    /// entry.
    /// </summary>
    private int _historyIndex;
    private float _displayAmount;
    private bool _isOutputOld;

    /// <summary>Asks the console to open or close.</summary>
    public static bool ShowConsoleButtonPressed { get; set; }

    public bool IsShowing { get; private set; }

    public IReadOnlyList<string> Output => _output;

    protected override void OnCreate()
    {
        input.Changed += OnEdit;
        input.Submitted += RunLine;
        for (var i = 0; i < windows.Count; i++)
        {
            // A copy for each pass, because the handlers would otherwise share the loop variable
            // and all see its final value.
            var window = i;
            windows[i].Chosen = row => Apply(window, row);
        }
    }

    protected override void OnEnable()
    {
        if (copyLogOutput)
            Reports.Written += CopyLogOutout;
    }

    protected override void OnStep()
    {
        if (ShowConsoleButtonPressed || Stage.Input.WasReleased(toggleKeyCode))
            Show(!IsShowing);
        // Cleared in each frame, so one request toggles once.
        ShowConsoleButtonPressed = false;
        // Runs before the check below, so that a closed console still finishes sliding away.
        Slide();
        if (!IsShowing)
            return;

        if (_isOutputOld)
            ShowOutput();
        if (Stage.Widgets.Pointer.Focus is null && Stage.Input.Touches.IsEmpty)
            input.TakeFocus();
        // Complete must come first: it answers true while lists are open, and the arrows then move
        // in them instead of the history.
        if (!Complete() && (Stage.Input.WasTyped(Key.Up) || Stage.Input.WasTyped(Key.Down)))
            Recall(Stage.Input.WasTyped(Key.Up) ? -1 : 1);
    }

    protected override void OnDisable()
    {
        Reports.Written -= CopyLogOutout;
        // Closing here also gives back the count that Show took for the back button.
        Show(false);
    }

    /// <summary>Makes the public static methods of a class the commands.</summary>
    public void Init(Type type)
    {
        _commands = new CommandSet(type);
        aliasList =
            [.. _commands.Methods.Select(m => new DeveloperConsoleAlias { aliasName = m.Name, aliasValue = $"{type.FullName}.{m.Name}" })];
    }

    public void Show(bool show)
    {
        // Without this check, a repeated call would count the console twice among the back button
        // handlers.
        if (IsShowing == show)
            return;

        IsShowing = show;
        Game.NumAndroidBackButtonHandlersShowing += show ? 1 : -1; // Escape puts the completion away
        if (input.IsFocused)
            Stage.Widgets.Pointer.Focus = null;
    }

    public void PrintToConsole(string text)
    {
        _output.Add(text);
        _isOutputOld = true;
    }

    /// <summary>"print " before a command shows what it returns. A line that fails stays, to be mended.</summary>
    public void RunLine(string line)
    {
        Dismiss();
        // Cuts at the first space only: "print Foo a b" becomes "Foo" and "a b", and the second
        // piece is cut into arguments separately.
        var command = WithoutPrefix(line).Split(' ', 2);
        var result = _commands.RunMethod(command[0], CommandSet.CutIntoArguments(command.ElementAtOrDefault(1) ?? ""));
        // The line differs from its stripped form just when it began with the prefix.
        if (result is not null && WithoutPrefix(line) != line)
            PrintToConsole($"{result}");

        // Reached only if the command did not throw; otherwise the typed line and the history stay
        // as they were.
        _history.Add(line);
        input.Text = "";
        _historyIndex = _history.Count;
    }

    /// <summary>
    /// Finds public fields only, and a name that matches none prints nothing.
    /// </summary>
    public void GetField(Component component, string fieldName) =>
        Print(component.GetType().GetField(fieldName), field => field.GetValue(component));

    public void GetProperty(Component component, string propertyName) =>
        Print(component.GetType().GetProperty(propertyName), property => property.GetValue(component));

    public void SetField(Component component, string fieldName, string argument)
    {
        // The field is written only if the name is found and the converted value is not null.
        if (component.GetType().GetField(fieldName) is { } field && Convert(field.FieldType, argument) is { } value)
            field.SetValue(component, value);
    }

    public void SetProperty(Component component, string propertyName, string argument)
    {
        if (component.GetType().GetProperty(propertyName) is { } property && Convert(property.PropertyType, argument) is { } value)
            property.SetValue(component, value);
    }

    internal static void Reset() => ShowConsoleButtonPressed = false;

    /// <summary>
    /// Ignores case but needs the space: "PRINT x" gives "x", while "print" alone stays whole.
    /// </summary>
    private static string WithoutPrefix(string line) =>
        line.StartsWith(PrintPrefix, StringComparison.OrdinalIgnoreCase) ? line[PrintPrefix.Length..] : line;

    private void Print<T>(T? member, Func<T, object?> read) where T : MemberInfo
    {
        if (member is not null)
            PrintToConsole($"{read(member)}");
    }

    private object? Convert(Type type, string argument)
    {
        if (!CommandSet.ParseStringToObject(type, argument, out var value))
            PrintToConsole($"Failed to set variable of type {type.Name}");
        return value;
    }

    /// <summary>
    /// Trimming removes the space left over when there is no exception.
    /// </summary>
    private void CopyLogOutout(ReportLevel level, string text, Exception? exception) =>
        Stage.Post(() => PrintToConsole($"Log Output: {text} {exception?.Message}".TrimEnd()));

    private void Slide()
    {
        // The share of the way covered in this frame: 0.25 seconds of a one-second transition is
        // 0.25. A time of zero or less jumps there at once.
        var step = transitionTime > 0 ? Stage.Clock.UnscaledDelta / transitionTime : 1;
        _displayAmount = Math.Clamp(_displayAmount + (IsShowing ? step : -step), 0, 1);
        box.SceneObject.Active = _displayAmount > 0;
        if (!box.SceneObject.Active || SceneObject.FindAbove<UiRoot>() is not { } screen)
            return;

        box.Size = new(screen.Width * xSizePercent, screen.Height * ySizePercent);
        // The offset from the screen's upper edge runs from plus half the height, when hidden, to
        // minus half, when fully out. For a height of 400 that is 200 down to -200.
        box.SceneObject.LocalPosition = new(0, screen.High.Y + box.Height * (0.5f - _displayAmount), 0);
    }

    /// <summary>Follows the end of the output unless the reader has scrolled away from it.</summary>
    private void ShowOutput()
    {
        // Must be measured before the text changes, since new lines lengthen the range. Less than
        // one line's height from the end counts as being there.
        var wasAtEnd = outputArea.Range.Y - MathF.Abs(outputArea.Offset.Y) < output.FontSize;
        // A word of 120 characters keeps its first 90 and gets three dots; one of exactly 90 is
        // left alone.
        output.Text = Regex.Replace(string.Join('\n', _output.TakeLast(MostLinesShown)), $@"(\S{{{LongestWordShown}}})\S+", "$1...");
        _isOutputOld = false;
        if (wasAtEnd)
            outputArea.SetDragAmount(0, 1);
    }

    private void OnEdit(string text)
    {
        // Trims the ends only, so a disallowed character in the middle of the line stays.
        if (text.Trim(disallowedChars.ToCharArray()) is var allowed && allowed != text)
        {
            input.Text = allowed;
            return;
        }

        _historyIndex = _history.Count;
        Suggest();
    }

    private void Recall(int step)
    {
        // With three entries and the index at 3, Up gives 2, the newest. Up at 0 stays on the
        // oldest, and Down from 2 gives 3, an empty line.
        var index = Math.Clamp(_historyIndex + step, 0, _history.Count);
        Write(_history.ElementAtOrDefault(index) ?? "");
        // Stored after Write, and the lists dismissed last, because OnEdit moves the index to the
        // end and opens suggestions.
        _historyIndex = index;
        Dismiss();
    }

    private void Write(string text)
    {
        input.Text = text;
        input.TakeFocus();
    }
}
