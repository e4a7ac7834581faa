/*
 * Writes the reward count anew each time the window is enabled, so it shows the number as it
 * stands at that opening.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Tells on the world map how many things wait to be taken home.</summary>
public sealed class Component_View_Modal_LevelLootInfo : Component
{
    public Label m_labelCount = null!;
    public Label m_labelBody = null!;
    public Component_View_UITransition m_transitioner = null!;

    public void Event_Close() => m_transitioner.Hide();

    protected override void OnEnable()
    {
        m_labelCount.Text = Digits.Of(Component_View_LevelLootWorldButton.CurrentLevelRewardCount);
        // Reads the label filled just above, so the sentence and the count show the same digits.
        m_labelBody.Text =
            ScriptLocalization.Fill("Script/Dialog_LevelLootInfo_Body", m_labelCount.Text);
    }
}
