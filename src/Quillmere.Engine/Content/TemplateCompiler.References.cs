/*
 * Turns the names in a template into indices of _objects and _components, wrapped in values that
 * yield the real objects when an instance is built. Reference resolves what the file writes,
 * Unwritten fills reference fields that it leaves out, and Operations binds methods to delegates.
 * The searches see only what the two lists already hold, and they rely on a parent having a lower
 * index than its children. A name that can't be resolved is added to the faults, and compiling
 * goes on.
 */
using System.Linq;
using System.Text.RegularExpressions;

namespace Quillmere.Engine.Content;

// How the parts of a template find each other.
internal sealed partial class TemplateCompiler
{
    /// <summary>
    /// Generic interfaces are left out, so a field of type IReadOnlyList&lt;T&gt; is not taken for
    /// a reference.
    /// </summary>
    private static bool IsReference(Type type) =>
        type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type) || type.IsInterface && !type.IsGenericType;

    /// <summary>
    /// Finds the object that a text names: "." is the component's own, ".." the one above; all others lie below it or else anywhere in the
    /// template.
    /// </summary>
    private TemplateValue? Reference(int component, Type type, string text, TemplateElement from)
    {
        // This is a value that sets null, whereas returning null means that nothing was resolved.
        // An object that is itself named "none" can still be reached as "./none".
        if (text == "none")
            return new ConstantValue(null);

        var owner = _components[component].Owner;
        var target = Follow(owner, text);
        // The second search starts below the root, so the root's own name is not found by it.
        if (target < 0)
            target = Follow(0, text);
        if (target < 0)
        {
            faults.Add(from.Fault($"There is no object \"{text}\" in the template."));
            return null;
        }

        // Leaving out the asking component lets "." find another component of a fitting type on
        // the same object.
        if (Target(type, target, except: component) is { } found)
            return found;

        faults.Add(from.Fault($"The object \"{text}\" has no {type.Name}."));
        return null;
    }

    /// <summary>
    /// Each step takes the nearest match at any depth, and a failed step stays -1 to the end. There
    /// is no going back: for "Bar/Fill", if the nearest Bar has no Fill, another Bar is not tried.
    /// </summary>
    private int Follow(int target, string path)
    {
        foreach (var step in path.Split('/'))
            target = target < 0 || step == "." ? target : step == ".." ? _objects[target].Parent : FindBelow(target, name => name == step);
        return target;
    }

    private TemplateValue? Target(Type type, int target, int except = -1)
    {
        if (type == typeof(SceneObject))
            return new ObjectValue(target);

        var index = _components.FindIndex(c => c.Owner == target && type.IsAssignableFrom(c.Type));
        // Starting at the end of the list is allowed and gives -1, so the last component needs no
        // special case.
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
            // The whole level is gathered before any name is tested, so a shallow match wins over
            // a deeper one that comes earlier in the list.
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
        // As an iterator this runs only while the caller enumerates it, and so do its faults. The
        // untouched instance is made at most once, to see which fields the class fills by itself;
        // that needs a public parameterless constructor.
        object? untouched = null;
        foreach (var member in Member.Of(type).Values)
        {
            var itemType = ValueReader.ItemType(member.Type);
            var wanted = itemType ?? member.Type;
            // A field written as "none" counts as written, so it stays null and is not bound by
            // name.
            if (!member.IsField || wanted.IsInterface || !IsReference(wanted) || element[member.Name] is not null
                || element.Elements.Exists(e => e.Name == member.Name))
                continue;

            var value = itemType is null ? SameName(component, member) : Numbered(component, member, itemType);
            if (value is not null)
                yield return (member, value);
            else if (!member.MayBeNull && member.Get(untouched ??= Activator.CreateInstance(type)!) is null)
                faults.Add(element.Fault(
                    $"{type.Name}.{member.Name} is bound to nothing: name an object \"{Plain(member.Name)}\", or set the field."));
        }
    }

    /// <summary>
    /// A field that must not stay empty also takes a component from its own object: there is no doubt which one it wants.
    /// </summary>
    private TemplateValue? SameName(int component, Member member)
    {
        var owner = _components[component].Owner;
        var wanted = Plain(member.Name);
        var target = FindBelow(owner, name => string.Equals(Plain(name), wanted, StringComparison.OrdinalIgnoreCase));
        // If the nearest object of that name lacks the component, deeper ones of the same name are
        // not tried.
        if (target >= 0 && Target(member.Type, target) is { } named)
            return named;
        return member.Type == typeof(SceneObject) || member.MayBeNull ? null : Target(member.Type, owner, except: component);
    }

    /// <summary>"stars" takes "Star1", "Star 2" and so on below the component, by their numbers.</summary>
    private ListValue? Numbered(int component, Member member, Type itemType)
    {
        var wanted = Plain(member.Name);
        var found = new List<(int Number, TemplateValue Value)>();
        // The loop stops at the first object outside the owner's subtree, so the objects below an
        // owner must stand together in the list.
        for (var i = _components[component].Owner + 1; i < _objects.Count && IsBelow(i, _components[component].Owner); i++)
        {
            var name = _objects[i].Name;
            var stem = name.TrimEnd("0123456789".ToCharArray());
            // Names without a number at the end, or with one too large for an int, are passed
            // over.
            if (stem.Length == name.Length || !int.TryParse(name.AsSpan(stem.Length), out var number))
                continue;

            stem = Plain(stem);
            if ((string.Equals(stem, wanted, StringComparison.OrdinalIgnoreCase)
                || string.Equals(stem + "s", wanted, StringComparison.OrdinalIgnoreCase))
                && Target(itemType, i) is { } value)
                found.Add((number, value));
        }

        // Sorting by number puts "Star10" after "Star2". Gaps are not filled: "Star1" and "Star3"
        // give two items.
        return found.Count == 0 ? null : new ListValue(member.Type, itemType, [.. found.OrderBy(f => f.Number).Select(f => f.Value)]);
    }

    private bool IsBelow(int index, int top)
    {
        // Parents have lower indices, so the climb ends at top or passes it. With top 2, going 5,
        // 4, 1 ends at 1: not below.
        while (index > top)
            index = _objects[index].Parent;
        return index == top;
    }

    /// <summary>A name without prefix, blanks and underscores: "m_icon" finds "Icon".</summary>
    private static string Plain(string name) =>
        (name.StartsWith("m_", StringComparison.Ordinal) ? name[2..] : name).Replace("_", "", StringComparison.Ordinal)
            .Replace(" ", "", StringComparison.Ordinal);

    /// <summary>
    /// Finds operations such as "Close" or "Shop.ShowTab(2), Count" on the component's object or the nearest one above it.
    /// </summary>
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

        // Calls that fit are kept even if others in the same text failed.
        return found.Count == 0 ? null : new OperationValue([.. found]);
    }

    private (int, Func<object, Delegate>)? Operation(int component, Type type, string call)
    {
        // Only the part before the bracket is searched, so the point in "SetVolume(0.5)" doesn't
        // split off a class name.
        var dot = call.Split('(')[0].LastIndexOf('.');
        var (className, method) = dot < 0 ? (null, call) : (call[..dot], call[(dot + 1)..]);
        // The nearest object with a fitting method wins, and on one object the first such
        // component. A method of the right name with the wrong parameters doesn't stop the search.
        for (var owner = _components[component].Owner; owner >= 0; owner = _objects[owner].Parent)
            for (var i = 0; i < _components.Count; i++)
                if (_components[i].Owner == owner && (className is null || _components[i].Type.Name == className)
                    && OperationBinder.Find(_components[i].Type, method, type) is { } bind)
                    return (i, bind);
        return null;
    }

    /// <summary>
    /// A comma separates calls unless a closing bracket follows with no opening one between:
    /// "A(1,2),B(3)" splits only before B.
    /// </summary>
    [GeneratedRegex(",(?![^(]*\\))")]
    private static partial Regex CommaOutsideBrackets();
}
