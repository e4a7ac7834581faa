using System.Linq;
using System.Reflection;
using Quillmere.Engine.Testing;
using Quillmere.Interface;

namespace Quillmere.Tests;

/// <summary>A stage with the game on it, started afresh: every static manager is reset before and after.</summary>
public class GameStage : TestStage
{
    private static readonly Action[] _resets =
    [
        .. typeof(GuiManager).Assembly.GetTypes()
            .Where(t => !t.ContainsGenericParameters)
            .Select(t => t.GetMethod("Reset", BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.DeclaredOnly, []))
            .Where(m => m?.IsAssembly == true)
            .Select(m => m!.CreateDelegate<Action>()),
    ];

    public GameStage(int seed = 1)
        : base(seed)
    {
        ResetManagers();
        GuiManager.Reported += Listen;
    }

    /// <summary>Every text that the game gave to its error sink.</summary>
    public List<string> Reported { get; } = [];

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        GuiManager.Reported -= Listen;
        ResetManagers();
    }

    private static void ResetManagers()
    {
        foreach (var reset in _resets)
            reset();
    }

    private void Listen(string text, Exception? exception) => Reported.Add(text);
}
