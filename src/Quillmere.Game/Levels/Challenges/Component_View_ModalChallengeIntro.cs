/*
 * Shows the goal of the current level, its amount and its time limit before the challenge starts.
 * InitFromDefinition fills the dialog, Hide closes it, and NotifyClose tells whoever opened it. A
 * tap outside takes the same way through Hide, so the close callback runs then too.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Says before a challenge what has to be made, and in what time.</summary>
public sealed class Component_View_ModalChallengeIntro : Component, IModalDialog
{
    public Label Title = null!;
    public Label Make = null!;
    public Label TimeLimit = null!;
    public Component_View_DrawnObjectIcon ItemTarget = null!;
    public Label ItemTargetCount = null!;
    public Label itemName = null!;

    private ModalDialogDefinition? _definition;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        _definition = def;
        Get<Component_View_CloseWithExternalTap>()?.Event_ToCallWhenHideIsActivated = Hide;
        // The definition and the tap are set before this check, so even without a level the dialog
        // can be closed and still calls back.
        if (Game.Instance?.CurrentLevel?.Data is not { } level)
            return;

        Title.Text = ScriptLocalization.Get("Script/Challenge_Start_Goal");
        Make.Text = ScriptLocalization.Get("Script/Challenge_Start_Make");
        DrawnObject.CreateIcon_ForView(level.LevelCompletion_PrefabName, ItemTarget, anchorToBottomOfBounds: false,
            removeParticleSystems: true);
        // A goal without a definition gets an empty name; the icon and the amount do not depend on
        // it.
        itemName.Text = MatchObjectDefinition.Definitions[level.LevelCompletion_PrefabName]?.Name ?? "";
        ItemTargetCount.Text = "x" + Digits.Of(level.LevelCompletion_PrefabAmount);
        TimeLimit.Text = Component_View_LevelTimer.FormatTimeSpan(level.CurrentTimeLimit);
    }

    public void Hide()
    {
        Get<Component_View_UITransition>()!.Hide();
        NotifyClose();
    }

    /// <summary>Once only.</summary>
    public void NotifyClose()
    {
        var closed = _definition?.CloseCallback;
        // Cleared before the call, so a callback that leads back to Hide or NotifyClose does not
        // run a second time. It is cleared in the definition itself, which the opener may share.
        _definition?.CloseCallback = null;
        closed?.Invoke();
    }
}
