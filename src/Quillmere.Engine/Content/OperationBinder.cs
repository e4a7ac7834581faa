/*
 * Resolves the text of an operation against a class by reflection, before any instance exists.
 * Find returns a function that makes the delegate once it is given the target. A call without
 * brackets needs a method with the delegate's own parameters; one with brackets has its argument
 * read once, and Close ties it to the method.
 */
using System.Linq;
using System.Reflection;

namespace Quillmere.Engine.Content;

/// <summary>Binds a method that a template names, such as <c>Close</c> or <c>ShowTab(2)</c>, to the delegate of a button.</summary>
internal static class OperationBinder
{
    /// <summary>Answers none when the class has no such method or its parameters don't fit the delegate.</summary>
    public static Func<object, Delegate>? Find(Type owner, string call, Type delegateType)
    {
        var bracket = call.IndexOf('(', StringComparison.Ordinal);
        var name = bracket < 0 ? call : call[..bracket];
        var argument = bracket < 0 ? null : call[(bracket + 1)..].TrimEnd(')');
        var given = Parameters(delegateType.GetMethod("Invoke")!);
        foreach (var method in owner.GetMethods(BindingFlags.Instance | BindingFlags.Public)
            .Where(m => m.Name == name && m.ReturnType == typeof(void)))
        {
            var taken = Parameters(method);
            if (argument is null && taken.SequenceEqual(given))
                return target => Delegate.CreateDelegate(delegateType, target, method);
            // An argument that can't be read as the parameter's type only rules out this overload,
            // and the loop tries the next.
            if (argument is not null && delegateType == typeof(Action) && taken.Length == 1 && Constant(taken[0], argument) is { } constant)
                return WithArgument(method, taken[0], constant);
        }

        return null;
    }

    private static Type[] Parameters(MethodInfo method) => [.. method.GetParameters().Select(p => p.ParameterType)];

    private static object? Constant(Type type, string text)
    {
        try
        {
            return ValueReader.Read(type, text, new ContentFolder(), static _ => { });
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>
    /// The parameter type is known only at run time, so Close is made generic through reflection. A
    /// second method named Close would make this lookup ambiguous, and a changed signature would
    /// fail only when this runs.
    /// </summary>
    private static Func<object, Delegate> WithArgument(MethodInfo method, Type type, object argument) =>
        typeof(OperationBinder).GetMethod(nameof(Close), BindingFlags.NonPublic | BindingFlags.Static)!
            .MakeGenericMethod(type).CreateDelegate<Func<MethodInfo, object, Func<object, Delegate>>>()(method, argument);

    private static Func<object, Delegate> Close<T>(MethodInfo method, object argument) => target =>
    {
        var operation = method.CreateDelegate<Action<T>>(target);
        // Unboxing needs exactly T, which holds because the constant was read for this parameter
        // type.
        var value = (T)argument;
        return new Action(() => operation(value));
    };
}
