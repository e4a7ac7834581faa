/*
 * Holds a template file's XML as a tree that can be changed, with file and line kept for fault
 * messages. Read and From build it; TemplateLibrary then merges trees with NewObject, Copy, Set
 * and FindObject, and TemplateCompiler reads the result. Each attribute also carries the element
 * it was written in, so a fault still points to the right file after a merge.
 */
using System.Linq;
using System.Xml;
using System.Xml.Linq;

namespace Quillmere.Engine.Content;

/// <summary>An element of a template file that knows where it was written, also after it was merged into another template.</summary>
internal sealed class TemplateElement(string name, string file, int line)
{
    /// <summary>In the order of the file: fields are set in it.</summary>
    public List<(string Name, string Value, TemplateElement From)> Attributes { get; } = [];

    public List<TemplateElement> Elements { get; } = [];

    public string Name => name;

    /// <summary>
    /// Find gives a default tuple when nothing matches, so a missing attribute reads as null.
    /// </summary>
    public string? this[string attribute] => Attributes.Find(a => a.Name == attribute).Value;

    public bool IsObject => name == "object";

    /// <summary>
    /// Leaves the reader on the element's end tag, or on the element itself when it is empty, so
    /// the caller's next Read goes on behind it.
    /// </summary>
    public static TemplateElement Read(XmlReader reader, string file)
    {
        reader.MoveToContent();
        var element = new TemplateElement(reader.Name, file, (reader as IXmlLineInfo)?.LineNumber ?? 0);
        while (reader.MoveToNextAttribute())
            element.Attributes.Add((reader.Name, reader.Value, element));
        // IsEmptyElement is false while the reader stands on an attribute; without this step an
        // empty element would take its following siblings as children.
        reader.MoveToElement();
        if (reader.IsEmptyElement)
            return element;

        // A nested call uses up the child's end tag, so the one seen here is this element's own.
        while (reader.Read() && reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType == XmlNodeType.Element)
                element.Elements.Add(Read(reader, file));
            else if (reader.NodeType is XmlNodeType.Text or XmlNodeType.CDATA)
                throw new XmlException($"Stray text \"{reader.Value.Trim()}\".", null, (reader as IXmlLineInfo)?.LineNumber ?? 0, 0);
        }

        return element;
    }

    public static TemplateElement From(XElement source, string file)
    {
        var element = new TemplateElement(source.Name.LocalName, file, 0);
        element.Attributes.AddRange(source.Attributes().Select(a => (a.Name.LocalName, a.Value, element)));
        element.Elements.AddRange(source.Elements().Select(e => From(e, file)));
        return element;
    }

    public ContentFault Fault(string text) => new(file, line, text);

    /// <summary>An object without anything in it, written at the same place.</summary>
    public TemplateElement NewObject() => new("object", file, line);

    /// <summary>
    /// Child elements are copied all the way down, but attributes keep their "From", so faults in
    /// the copy name the place of writing.
    /// </summary>
    public TemplateElement Copy()
    {
        var copy = new TemplateElement(name, file, line);
        copy.Attributes.AddRange(Attributes);
        copy.Elements.AddRange(Elements.Select(e => e.Copy()));
        return copy;
    }

    /// <summary>
    /// A replaced attribute keeps its position, and so its turn when fields are set.
    /// </summary>
    public void Set(string attribute, string value, TemplateElement from)
    {
        var place = Attributes.FindIndex(a => a.Name == attribute);
        if (place < 0)
            Attributes.Add((attribute, value, from));
        else
            Attributes[place] = (attribute, value, from);
    }

    /// <summary>The nearest object of that name below this one; "A/B" is B somewhere below A.</summary>
    public TemplateElement? FindObject(string path)
    {
        // Each step goes on from the first match of the step before, without trying another: for
        // "A/B", a B below a second A is not found.
        var found = this;
        foreach (var step in path.Split('/'))
            found = found?.FindBelow(step);
        return found;
    }

    private TemplateElement? FindBelow(string wanted)
    {
        // Goes level by level, so the nearest object wins, and within a level the first in the
        // file. Only objects are entered, not components.
        var level = Elements.FindAll(e => e.IsObject);
        while (level.Count > 0)
        {
            if (level.Find(e => e["name"] == wanted) is { } found)
                return found;
            level = [.. level.SelectMany(e => e.Elements.Where(c => c.IsObject))];
        }

        return null;
    }
}
