/*
 * Gives tests components whose public members span many kinds of value: numbers, an enum, a
 * colour, arrays, lists, other parts, scene objects, an action and a template. Their hooks and
 * methods only record that they ran, so that a test can read it afterwards.
 */
using System.Numerics;
using Quillmere.Engine.Content;

namespace Quillmere.Engine.Tests.Content;

public enum TestMood { Awake, Sleepy }

public sealed class TestChest : Component
{
    public int taps;
    /// <summary>
    /// Equals taps only if taps was filled before OnCreate ran; a value that came later leaves the
    /// two different.
    /// </summary>
    public int tapsWhenCreated;
    public TestMood mood;
    public Colour tint;
    public Vector2[] offsets = [];
    public List<TestPrize> prizes = [];
    public TestPart m_lid = null!;
    public SceneObject? handle;
    public List<SceneObject> stars = [];

    protected override void OnCreate() => tapsWhenCreated = taps;
}

public sealed class TestPrize
{
    public string name = "";
    public int count = 1;
}

public sealed class TestPart : Component
{
    public float weight = 1;
    public bool created;

    protected override void OnCreate() => created = true;
}

public sealed class TestButton : Component
{
    public Action? pressed;
}

public sealed class TestScreen : Component
{
    public readonly List<string> calls = [];

    public void Close() => calls.Add("close");

    public void Show(int tab) => calls.Add($"show {tab}");
}

public sealed class TestSign : Component
{
    [Names(ContentKind.Texts)]
    public string text = "";

    /// <summary>
    /// A negative value throws before the backing field is assigned, so the old weight stays; 0 is
    /// accepted.
    /// </summary>
    public float Weight { get; set => field = value < 0 ? throw new InvalidOperationException("Too light.") : value; }
}

public sealed class TestNest : Component
{
    public Template? hatches;
}
