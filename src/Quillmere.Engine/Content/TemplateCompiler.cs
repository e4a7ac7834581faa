/*
 * Turns one merged element tree into a TemplatePlan that needs no more look-ups of names. Compile
 * first lets AddObject walk the tree, which fills _objects and _components, and then reads the
 * fields of each component through Values, Value and Nested. Objects and components are known by
 * their number in those lists. The lists are not emptied, so an instance serves for one call of
 * Compile. Mistakes don't stop the work: they go to the fault list from the constructor, which the
 * plan carries on.
 */
using System.Linq;
using System.Numerics;

namespace Quillmere.Engine.Content;

/// <summary>Looks up every class, field and reference that a template names, once, and writes down what is wrong.</summary>
internal sealed partial class TemplateCompiler(ContentFolder content, List<ContentFault> faults)
{
    private readonly List<ObjectPlan> _objects = [];
    private readonly List<(int Owner, Type Type, TemplateElement Element)> _components = [];

    /// <summary>
    /// Fields are read in a second pass, when both lists are complete, so the number i given to
    /// Values is also the component's place in the plan. Values is an iterator that adds faults
    /// while it runs; the spread into an array runs it to its end here.
    /// </summary>
    public TemplatePlan Compile(TemplateElement element)
    {
        AddObject(element, parent: -1);
        var components = new ComponentPlan[_components.Count];
        for (var i = 0; i < components.Length; i++)
        {
            var (owner, type, source) = _components[i];
            components[i] = new ComponentPlan(owner, type, [.. Values(i, type, source).Concat(Unwritten(i, type, source))]);
        }

        return new TemplatePlan([.. _objects], components, faults);
    }

    private void AddObject(TemplateElement element, int parent)
    {
        // The number is taken before the children are walked and the plan is added before them, so
        // parents stand first: a root with children A and B, where A holds C, gives root 0, A 1, C
        // 2, B 3.
        var index = _objects.Count;
        var plan = new ObjectPlan(parent, element["name"] ?? "");
        // An attribute may come from another template than its element, so faults go to its own
        // "from". A value that can't be read leaves the fallback given here; for a layer that is
        // 0, not the layer of the parent.
        foreach (var (name, value, from) in element.Attributes)
        {
            plan = name switch
            {
                "name" => plan,
                "active" => plan with { Active = Read(value, from, true) },
                "layer" => plan with { Layer = Read(value, from, 0) },
                "tag" => plan with { Tag = value },
                "position" => plan with { Position = Read(value, from, Vector3.Zero) },
                "angles" => plan with { Angles = Read(value, from, Vector3.Zero) },
                "scale" => plan with { Scale = ReadScale(value, from) },
                _ => Unknown(plan, name, from),
            };
        }

        _objects.Add(plan);
        foreach (var part in element.Elements)
        {
            if (part.IsObject)
                AddObject(part, index);
            else if (ComponentTypes.Find(part.Name, out var isAmbiguous) is { } type)
                _components.Add((index, type, part));
            else
                faults.Add(part.Fault(isAmbiguous
                    ? $"Several component classes are named \"{part.Name}\": write the namespace too."
                    : $"There is no component class \"{part.Name}\"."));
        }

        ObjectPlan Unknown(ObjectPlan unchanged, string name, TemplateElement from)
        {
            faults.Add(from.Fault($"An object has no attribute \"{name}\"."));
            return unchanged;
        }
    }

    /// <summary>
    /// A single number counts for all three axes: "2" gives (2, 2, 2). Otherwise a Z of 0 becomes
    /// 1, so that a scale meant for X and Y doesn't flatten the object.
    /// </summary>
    private Vector3 ReadScale(string value, TemplateElement from)
    {
        if (value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Length == 1)
            return new Vector3(Read(value, from, 1f));

        var scale = Read(value, from, Vector3.One);
        return scale.Z == 0 ? scale with { Z = 1 } : scale;
    }

    private T Read<T>(string text, TemplateElement from, T otherwise) => ReadText(typeof(T), text, from) is T value ? value : otherwise;

    /// <summary>
    /// Gives null after a FormatException, which callers take as "leave it out" or replace by a
    /// fallback. The callback for something missing only notes a fault, and a value can still come
    /// back.
    /// </summary>
    private object? ReadText(Type type, string text, TemplateElement from)
    {
        try
        {
            return ValueReader.Read(type, text, content, missing => faults.Add(from.Fault(missing)));
        }
        catch (FormatException exception)
        {
            faults.Add(from.Fault(exception.Message));
            return null;
        }
    }

    /// <summary>What the file says about a component, or about a plain object inside one.</summary>
    private IEnumerable<(Member, TemplateValue)> Values(int component, Type type, TemplateElement element)
    {
        // Attributes come before child elements. A member written both ways is given twice, and in
        // a RecordValue, which sets members in order, the element wins.
        var members = Member.Of(type);
        foreach (var (name, text, from) in element.Attributes)
        {
            if (!members.TryGetValue(name, out var member))
                faults.Add(from.Fault($"{type.Name} has no public field or property \"{name}\"."));
            else if (Value(component, member, text, from) is { } value)
                yield return (member, value);
        }

        foreach (var part in element.Elements)
        {
            if (!members.TryGetValue(part.Name, out var member))
                faults.Add(part.Fault($"{type.Name} has no public field or property \"{part.Name}\"."));
            else if (Nested(component, member.Type, part) is { } value)
                yield return (member, value);
        }
    }

    /// <summary>
    /// Delegates are sorted out first, then lists by the type of their items, then single values.
    /// An item without a value is dropped, so the list can be shorter than the text says.
    /// </summary>
    private TemplateValue? Value(int component, Member member, string text, TemplateElement from)
    {
        if (typeof(Delegate).IsAssignableFrom(member.Type))
            return Operations(component, member.Type, text, from);

        var itemType = ValueReader.ItemType(member.Type);
        var isReference = IsReference(itemType ?? member.Type);
        if (itemType is null)
            return isReference ? Reference(component, member.Type, text, from) : Constant(member, member.Type, text, from);

        var items = new List<TemplateValue>();
        foreach (var item in ValueReader.Items(text))
            if ((isReference ? Reference(component, itemType, item, from) : Constant(member, itemType, item, from)) is { } value)
                items.Add(value);
        return new ListValue(member.Type, itemType, [.. items]);
    }

    /// <summary>
    /// An unknown content name is a fault, but the value is kept; only text that can't be read
    /// gives null.
    /// </summary>
    private ConstantValue? Constant(Member member, Type type, string text, TemplateElement from)
    {
        if (member.Names is { } kind && text.Length > 0 && !content.Knows(kind, text))
            faults.Add(from.Fault($"There is no \"{text}\" among the {kind.ToString().ToLowerInvariant()}."));
        return ReadText(type, text, from) is { } value ? new ConstantValue(value) : null;
    }

    /// <summary>An element inside a component: a list with an element an item, or a plain object with its fields as attributes.</summary>
    private TemplateValue? Nested(int component, Type type, TemplateElement element)
    {
        // Items get their type from ItemClass, which falls back to the list's item type, so in a
        // list of int both <Int32 value="5"/> and <item value="5"/> give 5.
        if (ValueReader.ItemType(type) is { } itemType)
            return new ListValue(type, itemType,
                [.. element.Elements.Select(e => Nested(component, ItemClass(itemType, e), e)).OfType<TemplateValue>()]);

        if (type == typeof(string) || type.IsValueType && type.IsPrimitive)
            return element["value"] is { } text && ReadText(type, text, element) is { } value ? new ConstantValue(value) : null;

        // RecordValue makes the object with Activator.CreateInstance, which needs a value type or
        // a public constructor without parameters.
        if (!type.IsAbstract && (type.IsValueType || type.GetConstructor(Type.EmptyTypes) is not null))
            return new RecordValue(type, [.. Values(component, type, element)]);

        faults.Add(element.Fault($"A {type.Name} can't be written in a template."));
        return null;
    }

    /// <summary>An item may be of a class below that of the list: then its element has the name of that class.</summary>
    private static Type ItemClass(Type itemType, TemplateElement element) =>
        itemType.Name == element.Name ? itemType
        : Array.Find(itemType.Assembly.GetTypes(), t => t.Name == element.Name && t.IsSubclassOf(itemType)) ?? itemType;
}
