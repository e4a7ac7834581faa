using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>The dialog after which the game does not go on.</summary>
public sealed class FatalFailurePopup : Component
{
    public void Leave() => Stage.End();
}
