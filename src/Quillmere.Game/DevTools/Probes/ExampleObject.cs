/*
 * Turns its object about the Y axis and switches between named tints, through public methods that
 * can be called by hand. OnCreate picks the first tint and decides by chance whether it turns;
 * OnStep then applies the speed while IsRotating holds. A second component shows or hides the
 * help.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.DevTools;

/// <summary>Something to try the console's completion on: it turns, and has a choice of tints.</summary>
public sealed class ExampleObject : Component
{
    /// <summary>Degrees a second.</summary>
    public float rotateSpeed = 15;

    public List<Tint> materials = [];

    private Tint? _currentMaterial;

    public bool IsRotating { get; private set; }

    protected override void OnCreate()
    {
        if (materials.Count > 0)
            _currentMaterial = materials[0];
        else
            Reports.Info("ExampleObject has no materials set");
        IsRotating = Chance.Current.Value < 0.5f;
    }

    protected override void OnStep()
    {
        // Scaled by the step's length, so the frame rate doesn't matter: 15 degrees a second over
        // 0.02 seconds turns it by 0.3.
        if (IsRotating)
            SceneObject.LocalAngles += Vector3.UnitY * rotateSpeed * Stage.Clock.Delta;
    }

    public void ToggleRotation() => IsRotating = !IsRotating;

    /// <summary>
    /// Also starts a stopped object.
    /// </summary>
    public void SetRotatingSpeed(float speed) => (rotateSpeed, IsRotating) = (speed, true);

    public void SetMaterial(string name)
    {
        // The name must match exactly, case included; an unknown one changes nothing and logs the
        // choices.
        if (materials.Find(tint => tint.Name == name) is not { } found)
        {
            Reports.Info(
                $"{SceneObject} has no material \"{name}\". It has: {string.Join(", ", materials.ConvertAll(static tint => tint.Name))}");
            return;
        }

        _currentMaterial = found;
        Get<Renderer>()?.Colour = found.Colour;
    }

    public string? GetCurrentMaterial() => _currentMaterial?.Name;

    public sealed class Tint
    {
        public string Name = "";
        public Colour Colour;
    }
}

/// <summary>The help below the example.</summary>
public sealed class ExampleScene : Component
{
    public SceneObject help = null!;
    public bool showingText = true;

    /// <summary>
    /// Copied on each step, so a changed showingText shows at the next one.
    /// </summary>
    protected override void OnStep() => help.Active = showingText;
}
