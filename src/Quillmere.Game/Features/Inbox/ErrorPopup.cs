using Quillmere.Engine;

namespace Quillmere.Features.Inbox;

/// <summary>Says what went wrong.</summary>
public sealed class ErrorPopup : Component
{
    [Pending]
    public void Initialize(string msg) { }
}
