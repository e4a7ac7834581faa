/*
 * Shows on the world map how many rewards wait, and opens a modal when pressed. The count is
 * static, so it can be set before a button exists; OnCreate reads it to decide whether the button
 * starts visible, and OnStart writes the label. Later additions go through ShowIfHidden, which
 * reaches the button through the static instance.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>The button on the world map for what waits to be taken home.</summary>
public sealed class Component_View_LevelLootWorldButton : Localized
{
    public Label m_labelCount = null!;
    public Component_View_UITransition m_transitionerForModal = null!;

    private static Component_View_LevelLootWorldButton? _instance;

    public static Component_View_LevelLootWorldButton? Instance => _instance.OrNone();

    /// <summary>-1 until the saves are read.</summary>
    public static int CurrentLevelRewardCount { get; set; } = -1;

    protected override void OnCreate()
    {
        _instance = this;
        SceneObject.Active = CurrentLevelRewardCount > 0;
    }

    protected override void OnStart() => OnLocalize(Force: true);

    public static void ClearLevelLootCount() => CurrentLevelRewardCount = 0;

    /// <summary>Something has been added.</summary>
    public static void ShowIfHidden()
    {
        // Without a button the static count still stands, and the next OnCreate reads it.
        if (Instance is not { } button)
            return;

        // Reads the count as it is now, so callers must raise it first.
        button.OnLocalize(Force: true);
        button.SceneObject.Active = true;
        Tween.PunchScale(button.SceneObject, "PunchRewardChestIconCount", 1.5f, 0.5f);
    }

    public override void OnLocalize(bool Force) =>
        m_labelCount.Text = CurrentLevelRewardCount < 0 ? "" : Digits.Of(CurrentLevelRewardCount);

    public void Event_Pressed() => m_transitionerForModal.Show();

    internal static void Reset() => (_instance, CurrentLevelRewardCount) = (null, -1);
}
