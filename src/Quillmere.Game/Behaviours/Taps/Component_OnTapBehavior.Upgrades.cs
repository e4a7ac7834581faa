using Quillmere.Engine;

namespace Quillmere.Behaviours;

// The button over an object that sells the next one of its chain. Only one shows at a time.
public sealed partial class Component_OnTapBehavior
{
    private static SceneObject? _tempDirectUpgrade;

    /// <summary>The upgrade button that is shown over an object.</summary>
    public static SceneObject? tempDirectUpgrade { get => _tempDirectUpgrade; set => _tempDirectUpgrade = value; }

    /// <summary>A second tap hides it.</summary>
    public void CustomCall_DirectUpgrade()
    {
        if (Get<DirectUpgradeObject>()?.GetDirectUpgradeUI() is not { } view)
            return;

        var button = view.SceneObject;
        if (button.Active)
        {
            button.Active = false;
            _tempDirectUpgrade = null;
            return;
        }

        view.Init((int)m_owner.Strength);
        button.Active = true;
        if (_tempDirectUpgrade != button)
            _tempDirectUpgrade.OrNone()?.Active = false;
        _tempDirectUpgrade = button;
    }

    internal static void Reset() => _tempDirectUpgrade = null;
}
