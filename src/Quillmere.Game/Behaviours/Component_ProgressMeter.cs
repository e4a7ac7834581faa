using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>A bar over an object.</summary>
public sealed partial class Component_ProgressMeter : Component
{
    /// <summary>From units of the interface to those of the world.</summary>
    public static readonly Vector3 k_ViewtoWorldProgressMeterScale = new(1 / 240f, 1 / 240f, 1);
}
