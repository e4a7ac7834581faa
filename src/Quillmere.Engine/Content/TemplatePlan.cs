using System.Numerics;

namespace Quillmere.Engine.Content;

/// <summary>Everything that a template's files say, looked up and ready to be made into objects.</summary>
internal sealed record TemplatePlan(ObjectPlan[] Objects, ComponentPlan[] Components, IReadOnlyList<ContentFault> Faults)
{
    public static TemplatePlan Empty(string name) => new([new ObjectPlan(-1, name)], [], []);
}

/// <summary>One object of a template; parents come before their children. Without a layer it takes that of its parent.</summary>
internal sealed record ObjectPlan(int Parent, string Name)
{
    public bool Active { get; init; } = true;

    public int? Layer { get; init; }

    public string Tag { get; init; } = "";

    public Vector3 Position { get; init; }

    public Vector3 Angles { get; init; }

    public Vector3 Scale { get; init; } = Vector3.One;
}

internal sealed record ComponentPlan(int Owner, Type Type, (Member Member, TemplateValue Value)[] Values);
