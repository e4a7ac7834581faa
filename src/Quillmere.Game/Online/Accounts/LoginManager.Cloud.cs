using Quillmere.Engine;

namespace Quillmere.Online;

// The copy of the saves on the server.
public static partial class LoginManager
{
    /// <summary>Sends the save when it is time for it.</summary>
    [Pending]
    public static void VirsualUpdatePlayerByLoadScene() { }

    [Pending]
    public static void CloudButtonOnClick() { }
}
