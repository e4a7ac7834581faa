using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Behaviours;

/// <summary>A bar over an object.</summary>
public sealed partial class Component_ProgressMeter : Component
{
    /// <summary>From units of the interface to those of the world.</summary>
    public static readonly Vector3 k_ViewtoWorldProgressMeterScale = new(1 / 240f, 1 / 240f, 1);

    public Slider? ProgressBarSlider { get; private set; }

    /// <param name="positionRelativeTo">The object that the bar follows.</param>
    /// <param name="progressBarPrefabName">The template of the bar.</param>
    /// <param name="verticalDisplacement">Above the object.</param>
    /// <param name="searchForLabelToUpdate">The bar has a label.</param>
    [Pending]
    public void Init(SceneObject positionRelativeTo, string progressBarPrefabName, float verticalDisplacement, bool searchForLabelToUpdate) { }

    /// <summary>Removes the bar and this component.</summary>
    [Pending]
    public void DetachProgressBar() { }
}
