using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using NUnit.Framework;
using Quillmere.Flow;

namespace Quillmere.Tests.Flow;

public class StaticStateTests
{
    private const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Else what one test leaves there is the next one's beginning.</summary>
    [Test]
    public void AClassWithStaticVariablesHasAReset()
    {
        var forgetful = typeof(Game).Assembly.GetTypes()
            .Where(static type => !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !type.ContainsGenericParameters)
            .Where(static type => type.GetMethod("Reset", Statics, []) is not { IsAssembly: true })
            .SelectMany(static type => type.GetFields(Statics))
            .Where(static field => field is { IsLiteral: false, IsInitOnly: false } && !IsEvent(field))
            .Select(static field => $"{field.DeclaringType!.Name}.{field.Name}");

        Assert.That(string.Join('\n', forgetful), Is.Empty, "These need an 'internal static void Reset()' in their class.");
    }

    /// <summary>Listeners take themselves off.</summary>
    private static bool IsEvent(FieldInfo field) => field.DeclaringType!.GetEvent(field.Name, Statics) is not null;
}
