using System.Globalization;

namespace Quillmere.Core;

/// <summary>One element of an XML document, its children grouped by name.</summary>
public sealed class XmlDataItem
{
    public XmlDataItem? Parent;

    public UberDictionary<string, List<XmlDataItem>> DataItems = new("DataItems", nameof(XmlDataItem));

    public UberDictionary<string, string> Attributes = new("Attributes", nameof(XmlDataItem));

    /// <summary>With its prefix, as written; the document itself has none.</summary>
    public string Name = "";

    public string Text = "";

    public XmlDataItem? GetFirstElementWithName(string name) => DataItems[name]?[0];

    public string GetTextFromFirstElementWithName(string name) => GetFirstElementWithName(name)?.Text ?? "";

    public int GetTextAsIntFromFirstElementWithName(string name) => Number(GetTextFromFirstElementWithName(name));

    public string? Attribute(string name) => Attributes[name];

    /// <summary>0 when it is missing.</summary>
    public int AttributeInt32(string name) => Attribute(name) is { } text ? Number(text) : 0;

    private static int Number(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
}
