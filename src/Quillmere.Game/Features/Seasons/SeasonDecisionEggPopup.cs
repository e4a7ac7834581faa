using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Features.Seasons;

/// <summary>Lets the player choose what an egg holds.</summary>
public sealed partial class SeasonDecisionEggPopup : Component
{
    [Pending]
    public void Initialize(DrawnObject egg) { }
}
