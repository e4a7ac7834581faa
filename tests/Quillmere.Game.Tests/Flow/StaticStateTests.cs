/*
 * Finds classes of the game that keep static state but have no Reset for GameStage to call. It
 * loads a second copy of the game's assembly, goes through its static fields by reflection and
 * lists those that can change during a run. GameStage looks for the same shape of method:
 * internal, static, named Reset and without parameters.
 */
using System.Collections;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;
using NUnit.Framework;
using Quillmere.Flow;

namespace Quillmere.Tests.Flow;

public class StaticStateTests
{
    /// <summary>
    /// DeclaredOnly leaves inherited members out, so a Reset in a base class does not count for the
    /// derived one.
    /// </summary>
    private const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Else what one test leaves there is the next one's beginning.</summary>
    [Test]
    public void AClassWithStaticVariablesHasAReset()
    {
        // A copy in a load context of its own has its own static fields, still at their first
        // values whatever other tests did. IsFilledLater depends on that.
        var untouched = new AssemblyLoadContext(null, isCollectible: true).LoadFromAssemblyPath(typeof(Game).Assembly.Location);
        // Open generic types are left out, as their static fields have no value without type
        // arguments. A plain static int is listed, and so is a readonly list that begins empty; a
        // constant, or a readonly list filled by its initialiser, is not.
        var forgetful = untouched.GetTypes()
            .Where(static type => !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !type.ContainsGenericParameters)
            .Where(static type => type.GetMethod("Reset", Statics, []) is not { IsAssembly: true })
            .SelectMany(static type => type.GetFields(Statics))
            .Where(static field => field is { IsLiteral: false, IsInitOnly: false } ? !IsEvent(field) : IsFilledLater(field))
            .Select(static field => $"{field.DeclaringType!.Name}.{field.Name}");

        Assert.That(string.Join('\n', forgetful), Is.Empty, "These need an 'internal static void Reset()' in their class.");
    }

    /// <summary>A collection that begins empty is no table.</summary>
    private static bool IsFilledLater(FieldInfo field) =>
        field.FieldType.GetMethod("Clear", []) is not null && field.GetValue(null) is IEnumerable items && !items.Cast<object>().Any();

    /// <summary>Listeners take themselves off.</summary>
    private static bool IsEvent(FieldInfo field) => field.DeclaringType!.GetEvent(field.Name, Statics) is not null;
}
