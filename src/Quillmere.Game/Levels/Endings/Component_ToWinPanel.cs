/*
 * Shows what has to be made to win the level, as icon, amount and name. Show checks that the level
 * has a goal, opens the panel and fills it; Hide only plays the transition. The icon is made on
 * the first successful Show and kept by way of _initialized, while the texts are written each
 * time.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Names the thing that wins the level, and how many of it.</summary>
public sealed class Component_ToWinPanel : Component
{
    public Component_View_DrawnObjectIcon m_drawnIcon_winObject = null!;
    public Label m_label_count = null!;
    public Label m_label_objectName = null!;
    public Component_View_UITransition m_transitioner = null!;

    private bool _initialized;

    public void Show()
    {
        // Done before the check, so the arrow goes even if the panel cannot open.
        BouncingArrow.Disable(HelpArrowTypeID.LevelWinGoal);
        if (DrawnObject.CurrentLevel?.Data is not { HasWinCondition: true } level)
        {
            // Without a goal the whole panel is switched off, not hidden by its transition, and
            // the error is reported.
            SceneObject.Active = false;
            ErrorSink.Report("To Win info panel trying to show, but this level has no win objective.");
            return;
        }

        m_transitioner.Show();
        // Later calls reuse the icon, so one panel serves one goal for as long as it lives.
        if (!_initialized)
            DrawIcon(level);
        _initialized = true;

        // Each time, for the language may have changed.
        m_label_count.Text = Digits.Of(level.LevelCompletion_PrefabAmount);
        m_label_objectName.Text = MatchObjectDefinition.Definitions[level.LevelCompletion_PrefabName]?.Name ?? "";
    }

    public void Hide() => m_transitioner.Hide();

    private void DrawIcon(LevelData level)
    {
        var icon = DrawnObject.CreateIcon_ForView(level.LevelCompletion_PrefabName, m_drawnIcon_winObject, anchorToBottomOfBounds: false);
        // Beings are mirrored to face the other way: a scale of 1.5 across becomes -1.5. One that
        // is mirrored already has a negative scale and is left alone, or it would be turned back.
        if (icon is { IsABeing: true, m_root: { LocalScale.X: > 0 } root })
            root.LocalScale *= new Vector3(-1, 1, 1);
    }
}
