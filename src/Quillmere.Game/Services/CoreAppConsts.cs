using Quillmere.Services.Versions;

namespace Quillmere.Services;

/// <summary>The context of the application itself and its keys.</summary>
public static class CoreAppConsts
{
    public const string CONTEXT = "ctx/coreapp";

    public const string KEY__SDK_VERSION = "SDKVersion";
    public const string KEY__HW_APP_ID = "hwappid";
    public const string KEY__PLATFORM = "platform";
    public const string KEY__PLATFORM_STR = "platformstr";
    public const string KEY__ENVIRONMENT = "environment";
    public const string KEY__ENVIRONMENT_STR = "environmentstr";
    public const string KEY__USER_ID = "userid";

    /// <summary>Text that parses as a bool; switches <see cref="HWAppVersionTracker"/> on.</summary>
    public const string KEY__VERSION_TRACKING_ENABLED = "versiontrackingenabled";

    /// <summary>A list of <see cref="IVersionChangeMigrator"/>.</summary>
    public const string KEY__VERSION_CHANGE_MIGRATOR_MAP = "versionchangemigratormap";

    public const string KEY__APP_RUN_MODE = "apprunmode";
    public const string KEY__BUNDLE_ID = "bundleid";
}
