using System.Numerics;
using System.Reflection;

namespace Quillmere.Engine.Content;

/// <summary>A named tree of objects and components, read once and ready to be made into scene objects.</summary>
public sealed class Template
{
    private readonly ObjectPlan[] _objects;
    private readonly ComponentPlan[] _components;
    private SceneObject? _model;
    private bool _hasToldFaults;

    internal Template(string name, ObjectPlan[] objects, ComponentPlan[] components, IReadOnlyList<ContentFault> faults)
    {
        Name = name;
        _objects = objects;
        _components = components;
        Faults = faults;
    }

    public string Name { get; }

    /// <summary>What is wrong with the files it was read from; the wrong values are left out.</summary>
    public IReadOnlyList<ContentFault> Faults { get; }

    /// <summary>
    /// The template's objects outside any scene, to read pictures, colours and other fields from: none of their callbacks has run,
    /// searches need <c>includeInactive</c>, and nobody may change them.
    /// </summary>
    public SceneObject Model => _model?.Stage == Stage.Current ? _model : _model = Build(Stage.Current, parent: null, inScene: false);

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
        var instance = new TemplateInstance(new SceneObject[_objects.Length], new Component[_components.Length]);
        for (var i = 0; i < _objects.Length; i++)
        {
            var plan = _objects[i];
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

        for (var i = 0; i < _components.Length; i++)
            instance.Components[i] = instance.Objects[_components[i].Owner].Attach(_components[i].Type);

        for (var i = 0; i < _components.Length; i++)
            foreach (var (member, value) in _components[i].Values)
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

/// <summary>One object of a template; parents come before their children. Without a layer it takes that of its parent.</summary>
internal sealed record ObjectPlan(int Parent, string Name, bool Active, int? Layer, string Tag, Vector3 Position, Vector3 Angles, Vector3 Scale);

internal sealed record ComponentPlan(int Owner, Type Type, (Member Member, TemplateValue Value)[] Values);
