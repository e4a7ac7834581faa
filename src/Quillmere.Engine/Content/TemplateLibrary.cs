using System.Collections.Concurrent;
using System.IO;
using System.Linq;
using System.Xml;

namespace Quillmere.Engine.Content;

/// <summary>All template files of a content folder, with what each template takes from others filled in.</summary>
internal sealed class TemplateLibrary
{
    private readonly ContentFolder _content;
    private readonly ConcurrentDictionary<string, Template?> _templates = new();
    private Lazy<Dictionary<string, TemplateElement>> _elements;

    public TemplateLibrary(ContentFolder content)
    {
        _content = content;
        _elements = new(ReadAll);
    }

    /// <summary>Files that could not be read at all.</summary>
    public List<ContentFault> BrokenFiles { get; } = [];

    public IEnumerable<string> Names => _elements.Value.Keys;

    public bool Has(string name) => _elements.Value.ContainsKey(name);

    public Template? Find(string name) => _templates.GetOrAdd(name, static (n, library) =>
        library._elements.Value.TryGetValue(n, out var element) ? library.Make(n, element) : null, this);

    /// <summary>Makes a template from an element that stands in no file.</summary>
    public Template Make(string name, TemplateElement element)
    {
        var faults = new List<ContentFault>();
        var whole = Expand(element, faults, [name]);
        whole.Set("name", name, element);
        return new TemplateCompiler(_content, faults).Compile(name, whole);
    }

    public void Reload()
    {
        _elements = new(ReadAll);
        _templates.Clear();
    }

    private Dictionary<string, TemplateElement> ReadAll()
    {
        var elements = new Dictionary<string, TemplateElement>();
        BrokenFiles.Clear();
        foreach (var name in _content.Names(ContentKind.Templates))
        {
            var file = _content.FileOf(ContentKind.Templates, name)!;
            try
            {
                using var reader = XmlReader.Create(new StringReader(_content.Read(ContentKind.Templates, name) ?? ""));
                var root = TemplateElement.Read(reader, file);
                foreach (var element in root.Name == "templates" ? root.Elements : [root])
                    if (!element.IsObject)
                        Broken(element.Fault($"<{element.Name}> stands where an <object> belongs."));
                    else if (!elements.TryAdd(element["name"] ?? name, element))
                        Broken(element.Fault($"There is another template \"{element["name"] ?? name}\"."));
            }
            catch (XmlException exception)
            {
                Broken(new ContentFault(file, exception.LineNumber, exception.Message));
            }
        }

        return elements;
    }

    private void Broken(ContentFault fault)
    {
        BrokenFiles.Add(fault);
        Reports.ErrorOnce(fault.ToString());
    }

    private TemplateElement Expand(TemplateElement element, List<ContentFault> faults, List<string> above)
    {
        var whole = element.NewObject();
        if (element["from"] is { } name)
        {
            if (above.Contains(name))
                faults.Add(element.Fault($"The template is made from itself: {string.Join(" from ", above.Append(name))}."));
            else if (_elements.Value.TryGetValue(name, out var origin))
                whole = Expand(origin, faults, [.. above, name]);
            else
                faults.Add(element.Fault($"There is no template \"{name}\" to start from."));
            whole.Set("name", name, element);
        }

        Apply(element, whole, faults, above);
        return whole;
    }

    /// <summary>Lays what an element says over an object that exists already.</summary>
    private void Apply(TemplateElement element, TemplateElement onto, List<ContentFault> faults, List<string> above)
    {
        foreach (var (name, value, from) in element.Attributes)
            if (name != "from" && !(name == "name" && element.Name == "change"))
                onto.Set(name, value, from);

        var inherited = onto.Elements.ToArray();
        foreach (var part in element.Elements)
        {
            switch (part.Name)
            {
                case "object":
                    onto.Elements.Add(Expand(part, faults, above));
                    break;
                case "change" when onto.FindObject(part["name"] ?? "") is { } changed:
                    Apply(part, changed, faults, above);
                    break;
                case "remove" when Remove(part, onto):
                    break;
                case "change" or "remove":
                    faults.Add(part.Fault($"There is no \"{part["name"] ?? part["component"]}\" to {part.Name}."));
                    break;
                default:
                    if (Array.Find(inherited, e => e.Name == part.Name) is { } component)
                        Merge(part, component);
                    else
                        onto.Elements.Add(part.Copy());
                    break;
            }
        }
    }

    private static void Merge(TemplateElement part, TemplateElement component)
    {
        foreach (var (name, value, from) in part.Attributes)
            component.Set(name, value, from);
        foreach (var field in part.Elements)
        {
            component.Elements.RemoveAll(e => e.Name == field.Name);
            component.Elements.Add(field.Copy());
        }
    }

    private static bool Remove(TemplateElement part, TemplateElement from)
    {
        if (part["component"] is { } component)
            return from.Elements.RemoveAll(e => e.Name == component) > 0;

        var unwanted = from.FindObject(part["name"] ?? "");
        return unwanted is not null && RemoveBelow(from);

        bool RemoveBelow(TemplateElement element) => element.Elements.Remove(unwanted) || element.Elements.Exists(RemoveBelow);
    }
}
