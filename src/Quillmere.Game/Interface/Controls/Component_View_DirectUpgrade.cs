/*
 * Keeps a price button at a fixed offset from a board object and passes its click to that object's
 * DirectUpgradeObject. Init writes the price and SetTarget names the object; until a target is
 * set, steps and clicks do nothing.
 */
using System.Globalization;
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>The button that floats beside a board object and sells the next one of its chain.</summary>
public sealed class Component_View_DirectUpgrade : Component
{
    private static readonly Vector3 _scale = new(0.006f);

    public Label UpgradeCost = null!;

    private SceneObject? _target;
    private Vector3 _offset;

    /// <param name="upgradeCost">In gems.</param>
    public void Init(int upgradeCost) =>
        UpgradeCost.Text = CPRConverter.GetNumberByLocalize(upgradeCost.ToString(CultureInfo.InvariantCulture));

    public void SetTarget(Vector3 offset, SceneObject target) => (_offset, _target) = (offset, target);

    /// <summary>
    /// A target that is gone, or has no DirectUpgradeObject, makes the click do nothing.
    /// </summary>
    public void OnUpgradeClicked() => _target.OrNone()?.Get<DirectUpgradeObject>()?.OnUpgradeClicked();

    protected override void OnStep()
    {
        // Written anew each step, so the button follows a moving target and any scale set
        // elsewhere is overwritten.
        if (_target.IsAlive())
            (SceneObject.Position, SceneObject.LocalScale) = (_target.Position + _offset, _scale);
    }
}
