/*
 * Shows a goal's count beside either the completed or the progress text, then starts the popup's
 * transition.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Progress;

/// <summary>Says for a moment, below the slot of a goal, that it has got on.</summary>
public sealed class Component_View_GoalProgressPopup : Component
{
    public Label m_progressText = null!;
    public Label m_completeText = null!;
    public Label m_labelCount = null!;
    public Component_View_UITransition m_transitioner = null!;

    public void Show(string countText, bool isComplete)
    {
        // Once the level is complete nothing is shown; without a game or level the pattern doesn't
        // match, so the popup still appears.
        if (Game.Instance?.CurrentLevel is { m_state: LevelStateID.Complete })
            return;

        (m_completeText.SceneObject.Active, m_progressText.SceneObject.Active) = (isComplete, !isComplete);
        m_labelCount.Text = countText + " ";
        m_transitioner.Show();
    }
}
