using System.Diagnostics.CodeAnalysis;
using Quillmere.Backend.Identity;
using Quillmere.Services;
using Quillmere.Services.Errors;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Crm;

/// <summary>What all calls to the CRM server begin with.</summary>
internal static class CRMCalls
{
    /// <summary>A request that says who asks.</summary>
    public static T NewRequest<T>(IUserService user) where T : HWRESTBaseRequest, new() => new()
    {
        AppID = HWApp.AppID,
        AppVersion = HWApp.AppVersion,
        Platform = HWApp.PlatformStr,
        SDKVersion = CRMServiceConsts.SdkVersion,
        UserID = user.GetUserID(),
    };

    /// <summary>A caller who can't hear of a failure is a mistake; one who can't hear of a success has failed at once.</summary>
    public static bool CanAnswer(Type service, string operation, [NotNullWhen(true)] Delegate? success, [NotNull] Action? error)
    {
        if (error is null)
        {
            throw HWExceptionHelper.CreateException(
                HWCoreErrors.GENERIC_EXCEPTION,
                $"CRMService.{operation} method cannot be executed! errorCallback cannot be found! [source:{service.Name}]");
        }

        if (success is null)
            error();
        return success is not null;
    }
}
