/*
 * Reads the template files of the content folder on first need and hands out a Template for each
 * name. A Template gets a function that runs Compile: Expand follows "from" to the origin, Apply
 * lays the element's own parts over it, and TemplateCompiler makes the plan. Expand builds new
 * trees, since the elements in _elements are shared by the templates that start from them. Both
 * caches last until Reload.
 */
using System.IO;
using System.Linq;
using System.Xml;

namespace Quillmere.Engine.Content;

/// <summary>All template files of a content folder, with what each template takes from others filled in.</summary>
internal sealed class TemplateLibrary(ContentFolder content)
{
    /// <summary>
    /// Holds null for a name without a template, so that Find doesn't search for it again before
    /// Reload.
    /// </summary>
    private readonly Dictionary<string, Template?> _templates = [];
    private Dictionary<string, TemplateElement>? _elements;

    /// <summary>Files that could not be read at all.</summary>
    public List<ContentFault> BrokenFiles { get; } = [];

    /// <summary>Those that stand in files.</summary>
    public IEnumerable<string> Names => Elements.Keys;

    private Dictionary<string, TemplateElement> Elements => _elements ??= ReadAll();

    public bool Has(string name) => FindElement(name) is not null;

    public Template? Find(string name)
    {
        if (!_templates.TryGetValue(name, out var template))
            _templates[name] = template = Make(name);
        return template;
    }

    /// <summary>A mistake in a template, with the place where it stands.</summary>
    public ContentFault Fault(string name, string text) =>
        Elements.TryGetValue(name, out var element) ? element.Fault(text) : new ContentFault($"templates/{name}", 0, text);

    /// <summary>
    /// Both go together, as a Template holds on to the element it was made from. BrokenFiles keeps
    /// its old faults until the files are read again.
    /// </summary>
    public void Reload()
    {
        _elements = null;
        _templates.Clear();
    }

    /// <summary>Some files hold several templates, so all are read before the first name is looked up.</summary>
    private Dictionary<string, TemplateElement> ReadAll()
    {
        var elements = new Dictionary<string, TemplateElement>();
        BrokenFiles.Clear();
        // Read runs on several threads and so hands its fault back instead of calling Broken; this
        // loop runs on one thread. AsOrdered keeps the order of names, so the first of two
        // templates with the same name wins on each run.
        foreach (var (name, root, fault) in content.Names(ContentKind.Templates).AsParallel().AsOrdered().Select(Read))
        {
            if (fault is { } mistake)
                Broken(mistake);
            // A <templates> root holds several templates, another root is one itself, and a broken
            // file gives none. A template without a name takes that of its file.
            foreach (var element in root is { Name: "templates" } ? root.Elements : root is null ? [] : [root])
                if (!element.IsObject)
                    Broken(element.Fault($"<{element.Name}> stands where an <object> belongs."));
                else if (!elements.TryAdd(element["name"] ?? name, element))
                    Broken(element.Fault($"There is another template \"{element["name"] ?? name}\"."));
        }

        return elements;
    }

    /// <summary>
    /// XML mistakes come back as a fault with their line, so one broken file doesn't keep the
    /// others from loading.
    /// </summary>
    private (string Name, TemplateElement? Root, ContentFault? Fault) Read(string name)
    {
        var file = content.FileOf(ContentKind.Templates, name);
        try
        {
            using var reader = XmlReader.Create(new StringReader(content.Read(ContentKind.Templates, name) ?? ""));
            return (name, TemplateElement.Read(reader, file), null);
        }
        catch (XmlException exception)
        {
            return (name, null, new ContentFault(file, exception.LineNumber, exception.Message));
        }
    }

    private void Broken(ContentFault fault)
    {
        BrokenFiles.Add(fault);
        Reports.ErrorOnce(fault.ToString());
    }

    /// <summary>Apart from the look-up, which would else make room for the lambda each time.</summary>
    private Template? Make(string name) => FindElement(name) is { } element ? new Template(name, () => Compile(name, element)) : null;

    /// <summary>
    /// Files go before MakeTemplate. What that makes is not stored in _elements, so it is asked
    /// again at each search and Names leaves it out.
    /// </summary>
    private TemplateElement? FindElement(string name) =>
        Elements.TryGetValue(name, out var element) ? element
        : content.MakeTemplate?.Invoke(name) is { } made ? TemplateElement.From(made, $"templates/{name}")
        : null;

    private TemplatePlan Compile(string name, TemplateElement element)
    {
        var faults = new List<ContentFault>();
        // One fault list goes through Expand and the compiler, so the plan shows the mistakes of
        // both steps.
        var whole = Expand(element, faults, [name]);
        // The root may bear no name or that of its origin; the object is to have the name it was
        // asked for by.
        whole.Set("name", name, element);
        return new TemplateCompiler(content, faults).Compile(whole);
    }

    /// <summary>
    /// "above" is the chain of names that led here, not all names seen, so two children may start
    /// from the same template. With a from b and b from a, compiling a reaches b with [a, b], finds
    /// a in it and reports "a from b from a"; an empty object then stands in for the origin.
    /// </summary>
    private TemplateElement Expand(TemplateElement element, List<ContentFault> faults, List<string> above)
    {
        var whole = element.NewObject();
        if (element["from"] is { } name)
        {
            if (above.Contains(name))
                faults.Add(element.Fault($"The template is made from itself: {string.Join(" from ", above.Append(name))}."));
            else if (FindElement(name) is { } origin)
                whole = Expand(origin, faults, [.. above, name]);
            else
                faults.Add(element.Fault($"There is no template \"{name}\" to start from."));
            // Apply comes later, so this name stays only where the element has none of its own.
            whole.Set("name", name, element);
        }

        Apply(element, whole, faults, above);
        return whole;
    }

    /// <summary>Lays what an element says over an object that exists already.</summary>
    private void Apply(TemplateElement element, TemplateElement onto, List<ContentFault> faults, List<string> above)
    {
        // In a <change>, the name says which object to look for and must not rename it.
        foreach (var (name, value, from) in element.Attributes)
            if (name != "from" && !(name == "name" && element.Name == "change"))
                onto.Set(name, value, from);

        // Taken before the parts are added, so a component merges only with one from the origin:
        // two new ones of the same class stay two.
        var inherited = onto.Elements.ToArray();
        foreach (var part in element.Elements)
        {
            // Parts work in the order of the file, so a <change> can reach an object added above
            // it. A <change> or <remove> that finds nothing falls through its "when" to the fault.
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
        // A field written as an element replaces the inherited one whole: a list of one item over
        // a list of three leaves one.
        foreach (var field in part.Elements)
        {
            component.Elements.RemoveAll(e => e.Name == field.Name);
            component.Elements.Add(field.Copy());
        }
    }

    private static bool Remove(TemplateElement part, TemplateElement from)
    {
        // Takes away the components of that name from this object alone, not from objects below
        // it.
        if (part["component"] is { } component)
            return from.Elements.RemoveAll(e => e.Name == component) > 0;

        var unwanted = from.FindObject(part["name"] ?? "");
        return unwanted is not null && RemoveBelow(from);

        // Elements don't know their parent, so the tree is searched for the list that holds this
        // very element.
        bool RemoveBelow(TemplateElement element) => element.Elements.Remove(unwanted) || element.Elements.Exists(RemoveBelow);
    }
}
