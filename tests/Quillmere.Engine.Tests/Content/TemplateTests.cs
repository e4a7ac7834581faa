/*
 * Tests how XML templates become scene objects. A test writes files into the templates folder,
 * opens a stage on it, creates a template by name, and compares the objects, their fields and the
 * stage's list of errors. Covered are setting fields, starting from another template, references
 * between objects, button operations, reading without creating, templates made by code, and
 * mistakes.
 */
using System.IO;
using System.Linq;
using System.Numerics;
using System.Xml.Linq;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Content;

public class TemplateTests
{
    private string _folder = null!;

    [SetUp]
    public void MakeFolder() => _folder = Directory.CreateTempSubdirectory("quillmere-").FullName;

    [TearDown]
    public void RemoveFolder() => Directory.Delete(_folder, recursive: true);

    [Test]
    public void ATemplateBecomesObjectsWithTheirFieldsSetBeforeAnyCallback()
    {
        // The chest names neither m_lid nor stars: both must be bound by the names of the objects
        // below it. The stars stand in reverse to show that they get sorted.
        Write("Chest.xml", """
            <object layer="3" position="1 2">
              <TestChest taps="3" mood="Sleepy" tint="#ff0000" offsets="0 1, 2 3">
                <prizes><TestPrize name="gold" count="2"/><TestPrize name="silver"/></prizes>
              </TestChest>
              <object name="Lid" active="false" scale="2"><TestPart/></object>
              <object name="Star 2"/>
              <object name="Star 1"/>
            </object>
            """);
        using var stage = Open();
        var parent = stage.AddObject("parent");

        var root = stage.Templates.Create("Chest", parent)!;

        var chest = root.Get<TestChest>()!;
        Assert.That(stage.Errors, Is.Empty);
        // The root has no name of its own and takes that of the file; a position of two numbers
        // gets a depth of 0.
        Assert.That((root.Name, root.Parent, root.Layer, root.LocalPosition), Is.EqualTo(("Chest", parent, 3, new Vector3(1, 2, 0))));
        // tapsWhenCreated is 3 and not a default, which shows that the field was set before the
        // creation callback.
        Assert.That((chest.tapsWhenCreated, chest.mood, chest.tint), Is.EqualTo((3, TestMood.Sleepy, new Colour(1, 0, 0))));
        Assert.That(chest.offsets, Is.EqualTo(new[] { new Vector2(0, 1), new Vector2(2, 3) }));
        // Silver gives no count and keeps the 1 that its class starts with.
        Assert.That(chest.prizes.Select(p => (p.name, p.count)), Is.EqualTo(new[] { ("gold", 2), ("silver", 1) }));
        Assert.That(chest.m_lid.SceneObject, Is.SameAs(root.Find("Lid")));
        Assert.That(chest.stars.Select(s => s.Name), Is.EqualTo(new[] { "Star 1", "Star 2" }));
        // The lid writes no layer and takes 3 from the root; a scale of one number goes for all
        // three axes.
        Assert.That((root.Find("Lid")!.Active, root.Find("Lid")!.LocalScale, root.Find("Lid")!.Layer),
            Is.EqualTo((false, new Vector3(2), 3)));
        // Two chests must not share a list, or a change to one would show in the other.
        Assert.That(stage.Templates.Create("Chest")!.Get<TestChest>()!.prizes, Is.Not.SameAs(chest.prizes));
    }

    [Test]
    public void ATemplateStartsFromAnotherAndChangesPartsByName()
    {
        Write("Base.xml", """
            <object tag="old" layer="1">
              <TestPart weight="1"/>
              <object name="Art"><object name="Glow"><TestPart weight="2"/></object><object name="Shade"/></object>
            </object>
            """);
        // One file may hold several templates, which are then found by their own names. "Glow" and
        // "Shade" lie within "Art", so change and remove look deeper than the direct children.
        Write("all.xml", """
            <templates>
              <object name="Heavy" from="Base" tag="new">
                <TestPart weight="5"/>
                <change name="Glow" scale="3"><TestPart weight="7"/></change>
                <remove name="Shade"/>
                <object name="Extra" from="Base"/>
              </object>
            </templates>
            """);
        using var stage = Open();

        var heavy = stage.Templates.Create("Heavy")!;

        Assert.That(stage.Errors, Is.Empty);
        // The tag is replaced, while the layer, which Heavy doesn't write, stays that of Base.
        Assert.That((heavy.Name, heavy.Tag, heavy.Layer), Is.EqualTo(("Heavy", "new", 1)));
        // The 5 is the root's and the 7 is Glow's. The 1 and 2 belong to Extra, which starts from
        // Base as written, without the changes made to Heavy.
        Assert.That(heavy.GetAllBelow<TestPart>().Select(p => p.weight), Is.EqualTo(new[] { 5f, 7, 1, 2 }));
        Assert.That(heavy.Find("Art")!.Children, Has.Count.EqualTo(1));
        // Making Heavy must leave Base as it was.
        Assert.That(stage.Templates.Create("Base")!.GetAllBelow<TestPart>().Select(p => p.weight), Is.EqualTo(new[] { 1f, 2 }));
    }

    /// <summary>
    /// The chest sits on Box. "Lid" finds the one inside Box, though the outer Lid stands earlier
    /// in the file; "../" starts from the parent and finds the outer one. Box has no Handle below
    /// it, so the search goes on outside.
    /// </summary>
    [TestCase("Lid", "inner")]
    [TestCase("../Lid", "outer")]
    [TestCase("Box/Lid", "inner")]
    [TestCase("Handle", "handle")]
    public void AReferenceTakesTheNearestObjectOfThatName(string written, string tag)
    {
        Write("Chest.xml", $"""
            <object>
              <object name="Lid" tag="outer"><TestPart/></object>
              <object name="Box"><TestChest m_lid="{written}"/>
                <object name="Inside"><object name="Lid" tag="inner"><TestPart/></object></object></object>
              <object name="Handle" tag="handle"><TestPart/></object>
            </object>
            """);
        using var stage = Open();

        Assert.That(stage.Templates.Create("Chest")!.FindBelow<TestChest>()!.m_lid.SceneObject.Tag, Is.EqualTo(tag));
        Assert.That(stage.Errors, Is.Empty);
    }

    [Test]
    public void AButtonCallsTheOperationThatTheFileNames()
    {
        // An operation is written by its bare name or with its class and an argument, and a comma
        // joins several. The component that has them sits on the parent of the buttons.
        Write("Screen.xml", """
            <object>
              <TestScreen/>
              <object name="a"><TestButton pressed="Close"/></object>
              <object name="b"><TestButton pressed="TestScreen.Show(2), Close"/></object>
            </object>
            """);
        using var stage = Open();

        var screen = stage.Templates.Create("Screen")!;
        foreach (var button in screen.GetAllBelow<TestButton>())
            button.pressed!();

        // The first entry comes from button a, the other two from b, in the order written.
        Assert.That(screen.Get<TestScreen>()!.calls, Is.EqualTo(new[] { "close", "show 2", "close" }));
    }

    [Test]
    public void ATemplateCanBeReadWithoutPuttingAnythingIntoTheScene()
    {
        Write("Plant.xml", """<object><object name="Art" scale="2"><TestPart weight="4"/></object></object>""");
        using var stage = Open();

        // Model is the template's own object, which can be looked at without a Create.
        var part = stage.Templates.Find("Plant")!.Model.FindBelow<TestPart>(includeInactive: true)!;

        // The values are set, but created is false: the creation callback has not run.
        Assert.That((part.weight, part.SceneObject.Scale.X, part.created), Is.EqualTo((4f, 2f, false)));
        Assert.That(stage.Roots, Is.Empty);
        var found = new List<TestPart>();
        // Asks for inactive objects, too, so the model isn't merely hidden from the search.
        stage.FindAll(found, includeInactive: true);
        Assert.That(found, Is.Empty);
    }

    [Test]
    public void TemplatesMayNameEachOther()
    {
        // Hen names Egg and Egg names Hen. Reading each reference to its end would never finish.
        Write("Hen.xml", """<object><TestNest hatches="Egg"/></object>""");
        Write("Egg.xml", """<object><TestNest hatches="Hen"/></object>""");
        using var stage = Open();

        Assert.That(stage.Templates.Create("Hen")!.Get<TestNest>()!.hatches!.Name, Is.EqualTo("Egg"));
        Assert.That(stage.Errors, Is.Empty);
    }

    [Test]
    public void TheGameMakesTemplatesForNamesThatHaveNoFile()
    {
        Write("Plant.xml", """<object><TestPart/></object>""");
        using var stage = Open();
        // The part after "Flower" becomes the weight, so "Flower3" is a Plant with weight 3. For
        // other names null means that there is no such template.
        stage.Content.MakeTemplate = name => name.StartsWith("Flower", StringComparison.Ordinal)
            ? new XElement("object", new XAttribute("from", "Plant"), new XElement("TestPart", new XAttribute("weight", name[6..])))
            : null;

        Assert.That(stage.Templates.Create("Flower3")!.Get<TestPart>()!.weight, Is.EqualTo(3));
        // A name that nobody knows gives null and reports no error.
        Assert.That(stage.Templates.Create("Tree3"), Is.Null);
        Assert.That(stage.Errors, Is.Empty);
    }

    /// <summary>
    /// Each text has one mistake. The file is called Faulty, so from="Faulty" makes it start from
    /// itself.
    /// </summary>
    [TestCase("""<object><Nonsense/></object>""", "no component class \"Nonsense\"")]
    [TestCase("""<object><TestPart wieght="1"/></object>""", "no public field or property \"wieght\"")]
    [TestCase("""<object><TestPart weight="heavy"/></object>""", "should be a number")]
    [TestCase("""<object><TestChest/></object>""", "m_lid is bound to nothing")]
    [TestCase("""<object><TestChest m_lid="Roof"/></object>""", "no object \"Roof\"")]
    [TestCase("""<object><TestButton pressed="Close"/></object>""", "operation \"Close\"")]
    [TestCase("""<object from="Nobody"/>""", "no template \"Nobody\"")]
    [TestCase("""<object from="Faulty"/>""", "made from itself")]
    [TestCase("""<object><change name="Art"/></object>""", "no \"Art\" to change")]
    public void AMistakeIsReportedWithFileAndLineAndTheRestIsMade(string text, string complaint)
    {
        Write("Faulty.xml", "\n\n" + text);
        using var stage = Open();

        // A mistake costs the faulty piece, not the object.
        Assert.That(stage.Templates.Create("Faulty"), Is.Not.Null);
        // A second Create must not report the mistake again; the count below would be 2.
        stage.Templates.Create("Faulty");

        Assert.That(stage.Errors, Has.Count.EqualTo(1));
        Assert.That(stage.Errors[0], Does.StartWith("templates/Faulty.xml:3: ").And.Contain(complaint));
    }

    private void Write(string file, string text)
    {
        Directory.CreateDirectory(Path.Combine(_folder, "templates"));
        File.WriteAllText(Path.Combine(_folder, "templates", file), text);
    }

    /// <summary>
    /// Called after the files are written, so that no test depends on when the folder is read.
    /// </summary>
    private TestStage Open() => new(content: new ContentFolder(_folder));
}
