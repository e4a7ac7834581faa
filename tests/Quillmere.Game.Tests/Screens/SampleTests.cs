/*
 * Finds the static methods marked as samples by reflection and runs each in two languages. The
 * sample is opened on a new stage; then, for each shape, the screen is resized, run for a moment,
 * pictured and searched for faults by WidgetCheck. Closing the dialog is tried last, since the
 * taps change the screen. The faults go into one assertion, so a failure lists them together.
 */
using System.Linq;
using System.Reflection;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Tests.Screens;

/// <summary>Opens every screen that has a <see cref="SampleAttribute"/>. The pictures are for people to look at.</summary>
public class SampleTests
{
    private static readonly (string Name, int Width, int Height)[] _shapes = [("4x3", 1024, 768), ("21x9", 1680, 720)];

    /// <summary>
    /// The key is the type name without "Samples" plus the method name, such as Place-Camp. Two
    /// samples with the same key make ToDictionary throw.
    /// </summary>
    private static readonly Dictionary<string, MethodInfo> _samples = typeof(SampleTests).Assembly.GetTypes()
        .SelectMany(static type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Where(static method => method.IsDefined(typeof(SampleAttribute)))
        .ToDictionary(static method => $"{method.DeclaringType!.Name.Replace("Samples", "", StringComparison.Ordinal)}-{method.Name}");

    internal static IEnumerable<string> Names => _samples.Keys.Order(StringComparer.Ordinal);

    [Test, Category("Long"), Category("Screens")]
    public void AScreenIsFitToBeSeen([ValueSource(nameof(Names))] string name, [Values("en", "fa")] string language)
    {
        var sample = MarkOf(name);
        using var stage = new ScreenStage(sample.Place, language);
        // The sample opens in the first shape, so the second one also tests resizing a screen that
        // is already open.
        stage.Screen.Resize(_shapes[0].Width, _shapes[0].Height);
        Open(name, stage);

        var faults = new List<string>();
        foreach (var (shape, width, height) in _shapes)
        {
            stage.Screen.Resize(width, height);
            stage.Run(seconds: 0.05f);
            stage.Picture($"{name}-{language}-{shape}");
            faults.AddRange(WidgetCheck.FindFaults(stage));
        }

        if (!sample.StaysOpen && !CanBeClosed(stage))
            faults.Add("The dialog can't be closed.");
        Assert.That(string.Join('\n', faults.Distinct()), Is.Empty);
    }

    internal static SampleAttribute MarkOf(string name) => _samples[name].GetCustomAttribute<SampleAttribute>()!;

    internal static void Open(string name, ScreenStage stage)
    {
        stage.Run(seconds: 0.05f); // or a tap goes to where the widget was before
        _samples[name].CreateDelegate<Action<ScreenStage>>()(stage);
        stage.Settle();
    }

    /// <summary>With the back key, or else with one of its buttons.</summary>
    private static bool CanBeClosed(ScreenStage stage)
    {
        const int MostTries = 12;
        // Only dialogs open at this point count, so a sample that opens none is closed from the
        // start.
        var dialogs = new List<Component_View_IsModal>();
        stage.FindAll(dialogs);
        var tried = new HashSet<Touchable>();
        for (var i = 0; i < MostTries && !IsClosed(); i++)
        {
            stage.Strike(Key.Back);
            stage.Settle();
            // The back key goes first in each round; an untried button is tapped only if a dialog
            // is still there.
            if (!IsClosed() && WidgetCheck.Visible<Touchable>(stage).Find(CanBeTried) is { } button)
            {
                stage.Tap(button);
                stage.Settle();
            }
        }

        return IsClosed();

        bool IsClosed() => !dialogs.Exists(static dialog => dialog.IsAlive() && dialog.IsLive);

        // The pointer must find this very button at its pixel, so a covered one is skipped.
        // tried.Add comes last, so a skipped button isn't marked and can still be tapped in a
        // later round.
        bool CanBeTried(Touchable button) =>
            button.Tapped is not null && stage.Widgets.Pointer.Find(stage.PixelOf(button.SceneObject)) == button && tried.Add(button);
    }
}
