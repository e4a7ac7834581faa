/*
 * Puts the SDK version into the CRM context, and has Validate check that the version, the shared
 * secret and the code handlers are there.
 */
using Quillmere.Services.Contexts;

namespace Quillmere.Backend.Crm;

/// <summary>The CRM service needs the shared secret and handlers for codes.</summary>
public sealed class CRMServiceContextDef : ISubContextDef
{
    private const string Name = CRMServiceConsts.Context;

    public void Init() =>
        ContextBuilder.Create().BeginContext(Name).PutData("SDKVersion", CRMServiceConsts.SdkVersion, updateIfExists: true);

    public bool Validate(out string reason)
    {
        var context = Context.GetInstance();
        if (!context.HasContext(Name))
        {
            reason = $"Context {Name}is missing.";
            return false;
        }

        // All faults are gathered before answering: if only the secret is missing, faults is
        // "[Missing:shared_s],". The gift handler isn't asked for.
        var faults = Missing("SDKVersion", context.GetData(Name, "SDKVersion") is string { Length: > 0 })
            + Missing("shared_s", context.GetData("ctx/common", "shared_s") is string { Length: > 0 })
            + Missing(CRMServiceConsts.CodeHandlersKey, CRMService.CodeHandlers is not null);
        // The reason is filled in even when nothing is missing, so go by the returned value.
        reason = $"Problem on context parameters : [{Name}]: {faults}";
        return faults.Length == 0;
    }

    private static string Missing(string key, bool isThere) => isThere ? "" : $"[Missing:{key}],";
}
