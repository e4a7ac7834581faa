/*
 * Checks that an EditorComponentDisabler removes the components on its list and then itself within
 * one frame.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Tests.Flow;

public class EditorComponentDisablerTests
{
    [Test]
    public void ItRemovesItsComponentsAndItself()
    {
        using var stage = new GameStage();
        var made = stage.AddObject();
        var help = made.Add<ObjectHolder>();
        made.Add<EditorComponentDisabler>(c => c.m_componentsToDisable.Add(help));
        // This one has an empty list: it goes too, but reports that it had nothing to do.
        made.Add<EditorComponentDisabler>();
        stage.Step();

        Assert.That(made.Components.Where(c => c.IsAlive()), Is.Empty);
        Assert.That(stage.Reported, Is.EqualTo(new[] { "EditorComponentDisabler had no component to disable." }));
    }
}
