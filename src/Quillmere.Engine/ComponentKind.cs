/*
 * Finds by reflection which callbacks of Component a class overrides, and keeps the answer per
 * type. Of hands out the kept ComponentKind; its constructor asks Overridden about each callback
 * and joins the flags.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Quillmere.Engine;

[Flags]
internal enum Callbacks { None = 0, Start = 1, Step = 2, Late = 4, Fixed = 8, Notices = 16 }

/// <summary>What a component class overrides, found out once: only those callbacks are ever called.</summary>
internal sealed class ComponentKind
{
    private static readonly ConcurrentDictionary<Type, ComponentKind> _kinds = new();

    private ComponentKind(Type type)
    {
        // Set first, because Overridden starts its walk from it.
        Type = type;
        Order = type.GetCustomAttribute<StepOrderAttribute>()?.Order ?? 0;
        Callbacks = Overridden("OnStart", Callbacks.Start) | Overridden("OnStep", Callbacks.Step)
            | Overridden("OnLateStep", Callbacks.Late) | Overridden("OnFixedStep", Callbacks.Fixed)
            | Overridden("OnPause", Callbacks.Notices) | Overridden("OnFocus", Callbacks.Notices) | Overridden("OnQuit", Callbacks.Notices);
    }

    public Type Type { get; }

    public int Order { get; }

    public Callbacks Callbacks { get; }

    public static ComponentKind Of(Type type) => _kinds.GetOrAdd(type, static t => new ComponentKind(t));

    private Callbacks Overridden(string method, Callbacks flag)
    {
        // Stops below Component, whose own empty callbacks don't count; an override inherited from
        // a class in between does.
        for (var type = Type; type != typeof(Component) && type is not null; type = type.BaseType)
        {
            const BindingFlags Own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;
            // A method that merely shares the name, such as one declared with "new", has another
            // base definition and is passed over.
            foreach (var candidate in type.GetMember(method, MemberTypes.Method, Own))
                if (candidate is MethodInfo { IsVirtual: true } found && found.GetBaseDefinition().DeclaringType == typeof(Component))
                    return flag;
        }

        return Callbacks.None;
    }
}
