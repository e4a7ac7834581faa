using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Notes for a text of a tip in the scene.</summary>
public sealed class TomTipLocalizetion : Component
{
    public string Term = "";
    public string PRText = "";
}
