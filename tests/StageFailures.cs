using System.Linq;
using System.Runtime.CompilerServices;
using NUnit.Framework.Interfaces;
using NUnit.Framework.Internal;
using Quillmere.Engine.Testing;

namespace Quillmere.Tests;

/// <summary>Errors and reported texts that contain one of these are in order in a test, or in all tests of a class.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Class)]
public sealed class ExpectsAttribute(params string[] words) : Attribute
{
    public IReadOnlyList<string> Words { get; } = words;
}

/// <summary>A stage fails its test without throwing, or that would hide an exception on whose way out the stage is disposed of.</summary>
internal static class StageFailures
{
    [ModuleInitializer]
    internal static void Install() => TestStage.Fail = static texts =>
    {
        var context = TestExecutionContext.CurrentContext;
        var expected = (context.CurrentTest.Method?.GetCustomAttributes<ExpectsAttribute>(inherit: true) ?? [])
            .Concat(context.CurrentTest.TypeInfo?.GetCustomAttributes<ExpectsAttribute>(inherit: true) ?? [])
            .SelectMany(static attribute => attribute.Words).ToList();
        texts.RemoveAll(text => expected.Exists(words => text.Contains(words, StringComparison.Ordinal)));
        if (texts.Count > 0)
            context.CurrentResult.RecordAssertion(AssertionStatus.Failed, $"Nobody has expected this:\n{string.Join('\n', texts)}");
    };
}
