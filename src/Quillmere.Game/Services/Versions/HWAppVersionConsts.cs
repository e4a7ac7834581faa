namespace Quillmere.Services.Versions;

public static class HWAppVersionConsts
{
    /// <summary>Where the version that the stores have now is kept.</summary>
    public const string LOCAL_DB_LIVE_APP_VERSION = "liveAppVersion";

    public const bool FORCE_UPDATE = false;
}
