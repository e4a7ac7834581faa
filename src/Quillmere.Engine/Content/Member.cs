using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Quillmere.Engine.Content;

/// <summary>A public field or property that a content file can set.</summary>
internal sealed class Member
{
    private static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> _members = new();

    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;
    private Delegate? _setter;

    private Member(FieldInfo field)
    {
        _field = field;
        (Name, Type) = (field.Name, field.FieldType);
        Names = field.GetCustomAttribute<NamesAttribute>()?.Kind;
    }

    private Member(PropertyInfo property)
    {
        _property = property;
        (Name, Type) = (property.Name, property.PropertyType);
        Names = property.GetCustomAttribute<NamesAttribute>()?.Kind;
    }

    public string Name { get; }

    public Type Type { get; }

    /// <summary>The kind of content that the text of this member names, if any.</summary>
    public ContentKind? Names { get; }

    public bool IsField => _field is not null;

    /// <summary>Whether the declaration allows null, as in <c>SceneObject? icon</c>.</summary>
    public bool MayBeNull => _field is not null
        && new NullabilityInfoContext().Create(_field).WriteState == NullabilityState.Nullable;

    /// <summary>By name, in the order of declaration.</summary>
    public static Dictionary<string, Member> Of(Type type) => _members.GetOrAdd(type, static t =>
    {
        var members = new Dictionary<string, Member>();
        foreach (var field in t.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly)
                members.TryAdd(field.Name, new Member(field));
        foreach (var property in t.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                members.TryAdd(property.Name, new Member(property));
        return members;
    });

    public object? Get(object target) => _field is not null ? _field.GetValue(target) : _property!.GetValue(target);

    public void Set(object target, object? value)
    {
        if (_field is not null)
            _field.SetValue(target, value);
        else
            _property!.SetValue(target, value);
    }

    /// <summary>Sets the member of one target again and again, without boxing.</summary>
    /// <typeparam name="T">The type of the member.</typeparam>
    public Action<T> Setter<T>(object target)
    {
        var set = (Action<object, T>)(_setter ??= Compile());
        return value => set(target, value);

        Delegate Compile()
        {
            var (owner, value) = (Expression.Parameter(typeof(object)), Expression.Parameter(typeof(T)));
            var member = (MemberInfo?)_field ?? _property!;
            var place = Expression.MakeMemberAccess(Expression.Convert(owner, member.DeclaringType!), member);
            return Expression.Lambda<Action<object, T>>(Expression.Assign(place, value), owner, value).Compile();
        }
    }
}
