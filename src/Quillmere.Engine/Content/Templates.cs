using System.Numerics;
using System.Xml.Linq;

namespace Quillmere.Engine.Content;

/// <summary>Makes scene objects from named element trees.</summary>
public sealed class Templates(Stage stage)
{
    private readonly Dictionary<string, Template?> _found = [];
    private int _version;

    /// <summary>
    /// Asked for names that no file has: answers an element such as <c>&lt;object from="Plant"&gt;...&lt;/object&gt;</c>, or none.
    /// Each name is asked for once.
    /// </summary>
    public Func<string, XElement?>? Provider { get; set; }

    /// <summary>The template of that name, or none.</summary>
    public Template? Find(string name)
    {
        if (_version != stage.Content.Version)
            Forget();
        if (_found.TryGetValue(name, out var template))
            return template;

        template = Read(name);
        if (template is not null)
            foreach (var fault in template.Faults)
                Reports.ErrorOnce(fault.ToString());
        return _found[name] = template;
    }

    public bool Exists(string name) => Find(name) is not null;

    /// <summary>A new object made from the template of that name, or none when there is no such template. All "created" callbacks have run.</summary>
    public SceneObject? Create(string name, SceneObject? parent = null) => Find(name)?.Create(stage, parent, position: null);

    /// <summary>The same at a place in the world.</summary>
    public SceneObject? Create(string name, Vector3 position, SceneObject? parent = null) => Find(name)?.Create(stage, parent, position);

    /// <summary>Makes the object in a later frame and hands it over; <paramref name="done"/> gets none when there is no such template.</summary>
    public void CreateLater(string name, Action<SceneObject?> done, SceneObject? parent = null) => stage.Post(() => done(Create(name, parent)));

    /// <summary>Looks all names up again: needed when <see cref="Provider"/> would answer differently now.</summary>
    public void Forget()
    {
        _found.Clear();
        _version = stage.Content.Version;
    }

    internal Template? Read(string name) =>
        stage.Content.Templates.Find(name)
        ?? (Provider?.Invoke(name) is { } element ? stage.Content.Templates.Make(name, TemplateElement.From(element, $"\"{name}\"")) : null);
}
