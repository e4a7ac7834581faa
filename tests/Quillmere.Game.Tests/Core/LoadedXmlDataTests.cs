/*
 * Checks how LoadedXmlData turns a text resource into a tree whose children are grouped by element
 * name. It also sets apart two failures: malformed XML throws, while a missing resource is
 * reported, flagged in HadLoadError and leaves an empty tree.
 */
using System.Linq;
using System.Xml;
using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Core;

public class LoadedXmlDataTests
{
    [Test]
    public void AMapBecomesATreeOfElementsByName()
    {
        // The sample has a DOCTYPE with an external DTD, two layers separated by another element,
        // CDATA and an entity.
        var texts = GameStage.TextResources(("Map", """
            <?xml version="1.0"?><!DOCTYPE map SYSTEM "http://example.com/map.dtd">
            <map version="1.1"><layer name="Ground"/><note>a<![CDATA[b]]></note><layer name="Fog"><data
              encoding="csv">1,2 &amp; 3</data></layer></map>
            """), ("Broken", "<map>"));
        using var stage = new GameStage(content: texts);
        var map = new LoadedXmlData("Map").Data.GetFirstElementWithName("map")!;

        // Layers keep document order although a note stands between them.
        Assert.That(map.DataItems["layer"]!.Select(l => l.Attribute("name")), Is.EqualTo(new[] { "Ground", "Fog" }));
        Assert.That(map.DataItems["layer"]![1].Parent, Is.SameAs(map));
        Assert.That(map.DataItems["layer"]![1].GetTextFromFirstElementWithName("data"), Is.EqualTo("1,2 & 3"));
        // The CDATA part is left out: "a", not "ab".
        Assert.That(map.GetTextFromFirstElementWithName("note"), Is.EqualTo("a"));
        Assert.That(() => new LoadedXmlData("Broken"), Throws.InstanceOf<XmlException>());

        var missing = new LoadedXmlData("Missing");
        Assert.That((missing.HadLoadError, missing.Data.DataItems.Count), Is.EqualTo((true, 0)));
        Assert.That(stage.Reported, Is.EqualTo(new[] { "Could not find resource with name: Missing" }));
    }
}
