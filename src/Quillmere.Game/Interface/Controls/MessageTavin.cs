using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>A short message that goes by itself.</summary>
public sealed partial class MessageTavin : Component
{
    [Pending]
    public static void Show(int code, string text) { }
}
