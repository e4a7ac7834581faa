/*
 * Shows one step's reward with a check or a highlight, and hands itself to its tap handler, if it
 * has one.
 */
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Features.CampAndChill;

/// <summary>One step of a ladder of rewards.</summary>
public sealed class RewardUI : Component
{
    public Component_View_DrawnObjectIcon rewardIcon = null!;
    public SceneObject highlight = null!;
    public SceneObject check = null!;

    private Action<RewardUI>? _onTap;

    public string PrefabName { get; private set; } = "";

    /// <summary>
    /// With the player on step 2, steps 0 and 1 are checked, 2 is highlighted and later ones have
    /// neither.
    /// </summary>
    public void Initialize(string prefabName, int step, int playerStep, Action<RewardUI>? onTap = null)
    {
        (check.Active, highlight.Active) = (step < playerStep, step == playerStep);
        (PrefabName, _onTap) = (prefabName, onTap);
        rewardIcon.Show(prefabName);
    }

    public void Taped() => _onTap?.Invoke(this);
}
