/*
 * Creates the context of the test service with its SDK version, and checks the types of what that
 * context holds; Validate needs the non-empty version that Init puts there.
 */
using Quillmere.Services.Contexts;

namespace Quillmere.Backend.AbTests;

/// <summary>All settings of the test service may be missing, but none may be of another type.</summary>
public sealed class ABTestServiceContextDef : ISubContextDef
{
    private const string Name = ABTestConsts.Context;

    public void Init() => ContextBuilder.Create().BeginContext(Name).PutData("SDKVersion", ABTestConsts.SdkVersion, updateIfExists: true);

    /// <summary>
    /// Callers must go by the result, since reason is filled in either case.
    /// </summary>
    public bool Validate(out string reason)
    {
        if (!Context.GetInstance().HasContext(Name))
        {
            reason = $"Context {Name}is missing.";
            return false;
        }

        // The faults are joined, so one run shows them together. A register limit stored as int
        // rather than long is invalid, because a boxed int is not a long.
        var faults = (Context.GetInstance().GetData(Name, "SDKVersion") is string { Length: > 0 } ? "" : "Missing:SDKVersion,")
            + Invalid<long>(ABTestConsts.RegisterLimitKey)
            + Invalid<bool>(ABTestConsts.ForceDisableKey)
            + Invalid<List<ITestImpl>>(ABTestConsts.ImplementationsKey);
        reason = $"Problem on context parameters : [{Name}]: {faults}";
        return faults.Length == 0;
    }

    private static string Invalid<T>(string key) =>
        Context.GetInstance().ContainsData(Name, key) && Context.GetInstance().GetData(Name, key) is not T ? $"Invalid:{key}," : "";
}
