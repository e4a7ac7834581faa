using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Effects;

/// <summary>Tests that need one thing to move and to look at.</summary>
public abstract class EggTests
{
    private protected ObjectStage _stage = null!;
    private protected DrawnObject _egg = null!;

    [SetUp]
    public void Start()
    {
        _stage = new ObjectStage();
        ObjectStage.Define("Egg");
        _egg = _stage.Create("Egg");
    }

    [TearDown]
    public void End() => _stage.Dispose();
}
