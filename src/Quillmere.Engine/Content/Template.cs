using System.Numerics;
using System.Reflection;

namespace Quillmere.Engine.Content;

/// <summary>
/// A named tree of objects and components, read when it is first needed. A field of this type is written as the template's name.
/// </summary>
public sealed class Template : INamedContent<Template>
{
    private readonly Lazy<TemplatePlan> _plan;
    private SceneObject? _model;
    private bool _hasToldFaults;

    internal Template(string name, Func<TemplatePlan> read)
    {
        Name = name;
        _plan = new Lazy<TemplatePlan>(read);
    }

    public string Name { get; }

    /// <summary>What is wrong with the files it was read from; the wrong values are left out.</summary>
    public IReadOnlyList<ContentFault> Faults => _plan.Value.Faults;

    /// <summary>
    /// The template's objects outside any scene, to read pictures, colours and other fields from: none of their callbacks has run,
    /// searches need <c>includeInactive</c>, and nobody may change them.
    /// </summary>
    public SceneObject Model => _model?.Stage == Stage.Current ? _model : _model = Build(Stage.Current, parent: null, inScene: false);

    public static bool Exists(ContentFolder content, string name) => content.Templates.Has(name);

    /// <summary>For a name that does not exist this is an empty object.</summary>
    public static Template Get(ContentFolder content, string name) =>
        content.Templates.Find(name) ?? new Template(name, () => TemplatePlan.Empty(name));

    public SceneObject Create(SceneObject? parent = null) => Create(parent?.Stage ?? Stage.Current, parent, position: null);

    internal void TellFaults()
    {
        if (_hasToldFaults)
            return;

        _hasToldFaults = true;
        foreach (var fault in Faults)
            Reports.Error(fault.ToString());
    }

    internal SceneObject Create(Stage stage, SceneObject? parent, Vector3? position)
    {
        var root = Build(stage, parent, inScene: true);
        if (position is { } place)
            root.Position = place;
        root.Assembled();
        return root;
    }

    private SceneObject Build(Stage stage, SceneObject? parent, bool inScene)
    {
        var (objects, components, _) = _plan.Value;
        var instance = new TemplateInstance(new SceneObject[objects.Length], new Component[components.Length]);
        for (var i = 0; i < objects.Length; i++)
        {
            var plan = objects[i];
            var above = i == 0 ? parent : instance.Objects[plan.Parent];
            instance.Objects[i] = new SceneObject(stage, plan.Name, above, assembling: true, inScene)
            {
                Active = plan.Active,
                Layer = plan.Layer ?? above?.Layer ?? 0,
                Tag = plan.Tag,
                LocalPosition = plan.Position,
                LocalAngles = plan.Angles,
                LocalScale = plan.Scale,
            };
        }

        for (var i = 0; i < components.Length; i++)
            instance.Components[i] = instance.Objects[components[i].Owner].Attach(components[i].Type);

        for (var i = 0; i < components.Length; i++)
            foreach (var (member, value) in components[i].Values)
                Set(instance.Components[i], member, value.In(instance));
        return instance.Objects[0];
    }

    private static void Set(Component component, Member member, object? value)
    {
        try
        {
            member.Set(component, value);
        }
        catch (TargetInvocationException exception)
        {
            Reports.Error($"{component.GetType().Name}.{member.Name} can't be set.", exception.InnerException);
        }
    }
}
