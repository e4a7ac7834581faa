using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Quillmere.Engine.Content;

/// <summary>Looks up every class, field and reference that a template names, once, and writes down what is wrong.</summary>
internal sealed partial class TemplateCompiler(ContentFolder content, List<ContentFault> faults)
{
    private readonly List<ObjectPlan> _objects = [];
    private readonly List<(int Owner, Type Type, TemplateElement Element)> _components = [];

    public Template Compile(string name, TemplateElement element)
    {
        AddObject(element, parent: -1);
        var components = new ComponentPlan[_components.Count];
        for (var i = 0; i < components.Length; i++)
        {
            var (owner, type, source) = _components[i];
            components[i] = new ComponentPlan(owner, type, [.. Values(i, type, source).Concat(Unwritten(i, type, source))]);
        }

        return new Template(name, [.. _objects], components, faults);
    }

    private void AddObject(TemplateElement element, int parent)
    {
        var index = _objects.Count;
        var plan = new ObjectPlan(parent, element["name"] ?? "", Active: true, Layer: null, Tag: "", Vector3.Zero, Vector3.Zero, Vector3.One);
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
                faults.Add(part.Fault(isAmbiguous ? $"Several component classes are named \"{part.Name}\": write the namespace too." : $"There is no component class \"{part.Name}\"."));
        }

        ObjectPlan Unknown(ObjectPlan unchanged, string name, TemplateElement from)
        {
            faults.Add(from.Fault($"An object has no attribute \"{name}\"."));
            return unchanged;
        }
    }

    private Vector3 ReadScale(string value, TemplateElement from)
    {
        if (value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Length == 1)
            return new Vector3(Read(value, from, 1f));

        var scale = Read(value, from, Vector3.One);
        return scale.Z == 0 ? scale with { Z = 1 } : scale;
    }

    private T Read<T>(string text, TemplateElement from, T otherwise) => ReadText(typeof(T), text, from) is T value ? value : otherwise;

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

    private ConstantValue? Constant(Member member, Type type, string text, TemplateElement from)
    {
        if (member.Names is { } kind && text.Length > 0 && !content.Knows(kind, text))
            faults.Add(from.Fault($"There is no \"{text}\" among the {kind.ToString().ToLowerInvariant()}."));
        return ReadText(type, text, from) is { } value ? new ConstantValue(value) : null;
    }

    /// <summary>An element inside a component: a list with an element an item, or a plain object with its fields as attributes.</summary>
    private TemplateValue? Nested(int component, Type type, TemplateElement element)
    {
        if (ValueReader.ItemType(type) is { } itemType)
            return new ListValue(type, itemType, [.. element.Elements.Select(e => Nested(component, ItemClass(itemType, e), e)).OfType<TemplateValue>()]);

        if (type == typeof(string) || type.IsValueType && type.IsPrimitive)
            return element["value"] is { } text && ReadText(type, text, element) is { } value ? new ConstantValue(value) : null;

        if (!type.IsAbstract && (type.IsValueType || type.GetConstructor(Type.EmptyTypes) is not null))
            return new RecordValue(type, [.. Values(component, type, element)]);

        faults.Add(element.Fault($"A {type.Name} can't be written in a template."));
        return null;
    }

    /// <summary>An item may be of a class below that of the list: then its element has the name of that class.</summary>
    private static Type ItemClass(Type itemType, TemplateElement element) =>
        itemType.Name == element.Name ? itemType
        : Array.Find(itemType.Assembly.GetTypes(), t => t.Name == element.Name && t.IsSubclassOf(itemType)) ?? itemType;

    private static bool IsReference(Type type) => type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type) || type.IsInterface && !type.IsGenericType;

    /// <summary>Finds the object that a text names: "." is the component's own, all others lie below it or else anywhere in the template.</summary>
    private TemplateValue? Reference(int component, Type type, string text, TemplateElement from)
    {
        if (text == "none")
            return new ConstantValue(null);

        var owner = _components[component].Owner;
        var target = text == "." ? owner : Follow(owner, text);
        if (target < 0)
            target = text == _objects[0].Name ? 0 : Follow(0, text);
        if (target < 0)
        {
            faults.Add(from.Fault($"There is no object \"{text}\" in the template."));
            return null;
        }

        if (Target(type, target, except: component) is { } found)
            return found;

        faults.Add(from.Fault($"The object \"{text}\" has no {type.Name}."));
        return null;
    }

    private int Follow(int target, string path)
    {
        foreach (var step in path.Split('/'))
            target = target < 0 ? target : FindBelow(target, name => name == step);
        return target;
    }

    private TemplateValue? Target(Type type, int target, int except = -1)
    {
        if (type == typeof(SceneObject))
            return new ObjectValue(target);

        var index = _components.FindIndex(c => c.Owner == target && type.IsAssignableFrom(c.Type));
        if (index >= 0 && index == except)
            index = _components.FindIndex(index + 1, c => c.Owner == target && type.IsAssignableFrom(c.Type));
        return index < 0 ? null : new ComponentValue(index);
    }

    /// <summary>The nearest object below another whose name fits, or -1.</summary>
    private int FindBelow(int top, Predicate<string> fits)
    {
        var level = new List<int> { top };
        while (level.Count > 0)
        {
            var next = new List<int>();
            foreach (var parent in level)
                for (var i = parent + 1; i < _objects.Count; i++)
                    if (_objects[i].Parent == parent)
                        next.Add(i);
            foreach (var index in next)
                if (fits(_objects[index].Name))
                    return index;
            level = next;
        }

        return -1;
    }

    /// <summary>Reference fields that the file leaves out take the object or component of their name.</summary>
    private IEnumerable<(Member, TemplateValue)> Unwritten(int component, Type type, TemplateElement element)
    {
        object? untouched = null;
        foreach (var member in Member.Of(type).Values)
        {
            var itemType = ValueReader.ItemType(member.Type);
            var wanted = itemType ?? member.Type;
            if (!member.IsField || wanted.IsInterface || !IsReference(wanted) || element[member.Name] is not null || element.Elements.Exists(e => e.Name == member.Name))
                continue;

            var value = itemType is null ? SameName(component, member) : Numbered(component, member, itemType);
            if (value is not null)
                yield return (member, value);
            else if (!member.MayBeNull && member.Get(untouched ??= Activator.CreateInstance(type)!) is null)
                faults.Add(element.Fault($"{type.Name}.{member.Name} is bound to nothing: name an object \"{Plain(member.Name)}\", or set the field."));
        }
    }

    /// <summary>A field that must not stay empty also takes a component from its own object: there is no doubt which one it wants.</summary>
    private TemplateValue? SameName(int component, Member member)
    {
        var owner = _components[component].Owner;
        var wanted = Plain(member.Name);
        var target = FindBelow(owner, name => string.Equals(Plain(name), wanted, StringComparison.OrdinalIgnoreCase));
        if (target >= 0 && Target(member.Type, target) is { } named)
            return named;
        return member.Type == typeof(SceneObject) || member.MayBeNull ? null : Target(member.Type, owner, except: component);
    }

    /// <summary>"stars" takes "Star1", "Star 2" and so on below the component, by their numbers.</summary>
    private ListValue? Numbered(int component, Member member, Type itemType)
    {
        var wanted = Plain(member.Name);
        var found = new List<(int Number, TemplateValue Value)>();
        for (var i = _components[component].Owner + 1; i < _objects.Count && IsBelow(i, _components[component].Owner); i++)
        {
            var name = _objects[i].Name;
            var stem = name.TrimEnd("0123456789".ToCharArray());
            if (stem.Length == name.Length || !int.TryParse(name.AsSpan(stem.Length), out var number))
                continue;

            stem = Plain(stem);
            if ((string.Equals(stem, wanted, StringComparison.OrdinalIgnoreCase) || string.Equals(stem + "s", wanted, StringComparison.OrdinalIgnoreCase))
                && Target(itemType, i) is { } value)
                found.Add((number, value));
        }

        return found.Count == 0 ? null : new ListValue(member.Type, itemType, [.. found.OrderBy(f => f.Number).Select(f => f.Value)]);
    }

    private bool IsBelow(int index, int top)
    {
        while (index > top)
            index = _objects[index].Parent;
        return index == top;
    }

    /// <summary>A name without prefix, blanks and underscores: "m_icon" finds "Icon".</summary>
    private static string Plain(string name) =>
        (name.StartsWith("m_", StringComparison.Ordinal) ? name[2..] : name).Replace("_", "", StringComparison.Ordinal).Replace(" ", "", StringComparison.Ordinal);

    /// <summary>Finds operations such as "Close" or "Shop.ShowTab(2), Count" on the component's object or the nearest one above it.</summary>
    private OperationValue? Operations(int component, Type type, string text, TemplateElement from)
    {
        var found = new List<(int Component, Func<object, Delegate> Bind)>();
        foreach (var call in CommaOutsideBrackets().Split(text))
        {
            if (Operation(component, type, call.Trim()) is { } operation)
                found.Add(operation);
            else
                faults.Add(from.Fault($"No component here or above has a public operation \"{call.Trim()}\" that fits."));
        }

        return found.Count == 0 ? null : new OperationValue([.. found]);
    }

    private (int, Func<object, Delegate>)? Operation(int component, Type type, string call)
    {
        var dot = call.Split('(')[0].LastIndexOf('.');
        var (className, method) = dot < 0 ? (null, call) : (call[..dot], call[(dot + 1)..]);
        for (var owner = _components[component].Owner; owner >= 0; owner = _objects[owner].Parent)
            for (var i = 0; i < _components.Count; i++)
                if (_components[i].Owner == owner && (className is null || _components[i].Type.Name == className)
                    && OperationBinder.Find(_components[i].Type, method, type) is { } bind)
                    return (i, bind);
        return null;
    }

    [GeneratedRegex(",(?![^(]*\\))")]
    private static partial Regex CommaOutsideBrackets();
}
