using Quillmere.Engine;

namespace Quillmere.Online;

// What other players see of this one.
public static partial class LoginManager
{
    [Pending]
    public static string GetBestLevelId() => "";

    [Pending]
    public static int GetCampScore() => 0;

    [Pending]
    public static void GetProfile() { }

    [Pending]
    public static void SendProfile() { }

    [Pending]
    public static void SendProfile(string nameNew, string picname, Action? succes, Action? fail) { }
}
