/*
 * Holds a note's text and display settings and turns them into an XML element and back. GetNode
 * writes the text as CDATA and the rest as attributes, and SetNode reads the same names, so a name
 * changed in one must change in the other. Both use the invariant culture, so a file written under
 * one system language reads the same under another. The id is written but not read back, and
 * isPrefab isn't stored.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Xml.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;

namespace Quillmere.DevTools;

/// <summary>An author's note on an object, with the state of the box that shows it. In the editor a sign marks its place.</summary>
public sealed class Note : Component
{
    public string text = "";
    public string iconPath = "";
    public bool expanded = true;
    public float height = 45;
    public bool lockHeight;
    public float managerHeight = 45;
    public Vector2 managerScrollPos;
    public Vector2 scrollPos;
    public bool wordWrap;
    public List<string> tags = [];
    public bool isPrefab;

    public string title => isPrefab ? $"Prefab: {SceneObject.Name}" : SceneObject.Name;

    public string tagsStr => string.Join("; ", tags);

    /// <summary>
    /// Falls back to the "icon-info" picture when nothing is found under iconPath.
    /// </summary>
    public Picture icon => Stage.Content.Pictures.Find(iconPath) ?? Picture.Get(Stage.Content, "icon-info");

    protected override void OnStart()
    {
        if (Edition.IsInEditor)
            new SceneObject("NoteGizmo", SceneObject).Add<SpriteRenderer>(sign => sign.Picture = icon);
    }

    /// <summary>
    /// The id is a runtime hash code, so it tells objects apart only within one run of the program
    /// and changes with the next.
    /// </summary>
    public XElement GetNode() => new("Note", new XCData(text),
        Write("id", RuntimeHelpers.GetHashCode(SceneObject)), Write("expanded", expanded), Write("height", height), Write("icon", iconPath),
        Write("lockHeight", lockHeight), Write("managerHeight", managerHeight),
        Write("managerScrollPosX", managerScrollPos.X), Write("managerScrollPosY", managerScrollPos.Y),
        Write("scrollPosX", scrollPos.X), Write("scrollPosY", scrollPos.Y), Write("wordWrap", wordWrap),
        Write("tags", string.Join(';', tags)));

    /// <summary>What is missing or can't be read becomes false or 0.</summary>
    public void SetNode(XElement element)
    {
        (text, iconPath) = (element.Value, Text("icon"));
        (expanded, lockHeight, wordWrap) = (Flag("expanded"), Flag("lockHeight"), Flag("wordWrap"));
        (height, managerHeight) = (Number("height"), Number("managerHeight"));
        managerScrollPos = new Vector2(Number("managerScrollPosX"), Number("managerScrollPosY"));
        scrollPos = new Vector2(Number("scrollPosX"), Number("scrollPosY"));
        // The tags "a" and "b" are stored as "a;b". Without RemoveEmptyEntries, a note with no
        // tags would come back with one empty tag.
        tags = [.. Text("tags").Split(';', StringSplitOptions.RemoveEmptyEntries)];

        string Text(string name) => element.Attribute(name)?.Value ?? "";

        bool Flag(string name) => bool.TryParse(Text(name), out var flag) && flag;

        // An absent height therefore becomes 0 and doesn't keep the field's initial 45.
        float Number(string name) => float.TryParse(Text(name), CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    private static XAttribute Write(string name, IConvertible value) => new(name, value.ToString(CultureInfo.InvariantCulture));
}
