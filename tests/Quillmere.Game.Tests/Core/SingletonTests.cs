/*
 * Checks that Singleton makes its object when Instance is first read, keeps giving that one until
 * its scene object is destroyed, and then finds one placed by hand instead of making another.
 */
using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Core;

public class SingletonTests
{
    [Test]
    public void TheOneInstanceIsFoundOrMadeAndGoesWithItsScene()
    {
        using var stage = new GameStage();
        Assert.That(Only.Exists, Is.False);
        var made = Only.Instance;
        Assert.That(made.SceneObject.Name, Is.EqualTo("(Singleton)Quillmere.Tests.Core.SingletonTests+Only"));
        Assert.That(Only.Instance, Is.SameAs(made));

        made.SceneObject.DestroyNow();
        Assert.That(Only.Exists, Is.False);
        var placed = stage.AddObject().Add<Only>();
        Assert.That(Only.Instance, Is.SameAs(placed));
    }

    private sealed class Only : Singleton<Only>;
}
