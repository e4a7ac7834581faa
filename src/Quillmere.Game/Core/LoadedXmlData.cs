using System.IO;
using System.Xml;
using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>An XML text resource as a tree of elements.</summary>
public sealed class LoadedXmlData
{
    public XmlDataItem mData = new();

    /// <exception cref="XmlException">The resource is no well-formed XML.</exception>
    public LoadedXmlData(string resourceName)
    {
        if (Stage.Current.Content.Text(resourceName) is not { } text)
        {
            ErrorSink.Report("Could not find resource with name: " + resourceName);
            HadLoadError = true;
            return;
        }

        using var reader = XmlReader.Create(new StringReader(text),
            new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore, XmlResolver = null });
        BuildLoadedXmlData(reader);
    }

    /// <summary>The document; its only child is the top element.</summary>
    public XmlDataItem Data => mData;

    /// <summary>There is no such resource, and the tree is empty.</summary>
    public bool HadLoadError { get; }

    /// <summary>Keeps elements, attributes and the last plain text of an element; comments and CDATA sections are left out.</summary>
    private void BuildLoadedXmlData(XmlReader reader)
    {
        var current = mData;
        while (reader.Read())
        {
            switch (reader.NodeType)
            {
                case XmlNodeType.Element:
                    var isEmpty = reader.IsEmptyElement; // the reader forgets it on the first attribute
                    var element = new XmlDataItem { Parent = current, Name = reader.Name };
                    if (!current.DataItems.TryGetValue(element.Name, out var sameName))
                        current.DataItems.Add(element.Name, sameName = []);
                    sameName.Add(element);
                    while (reader.MoveToNextAttribute())
                        element.Attributes.Add(reader.Name, reader.Value);
                    if (!isEmpty)
                        current = element;
                    break;
                case XmlNodeType.Text:
                    current.Text = reader.Value;
                    break;
                case XmlNodeType.EndElement:
                    current = current.Parent!;
                    break;
            }
        }
    }
}
