/*
 * Checks that an ObjectPool grows on demand and hands returned copies out again.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Services;

namespace Quillmere.Tests.Services;

public class ObjectPoolTests
{
    [Test]
    public void APoolMakesMoreCopiesWhenItRunsOut()
    {
        var content = new ContentFolder();
        content.Add(ContentKind.Templates, "meter", "<object/>");
        using var stage = new GameStage(content: content);
        // Two copies are made up front and three are requested, so the third must be made on the
        // spot.
        var pool = new ObjectPool(stage.AddObject("pool"), "meter", countInit: 2);

        var copies = Enumerable.Range(0, 3).Select(_ => pool.Request()).ToArray();
        Assert.That(copies.Distinct().Count(copy => copy.Active), Is.EqualTo(3));

        // The other copies are in use, so the next request has to bring back this one.
        pool.Return(copies[1]);
        Assert.That(copies[1].Active, Is.False);
        Assert.That(pool.Request(), Is.SameAs(copies[1]));
    }
}
