/*
 * Draws the sign above the ship from values that Component_DailyQuest_Ship pushes in while a quest
 * lasts. SetIcon is called when the sign appears, ToggleGiveButton and SetProgress on each step
 * after that. Because those calls are so frequent, the sign remembers what it last wrote and skips
 * texts that have not changed.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>The sign of Rivu's ship: what she wants, how much of it she has, and a button that gives her more.</summary>
public sealed class Component_View_DailyQuest_Progress : Localized
{
    public SceneObject giveNowButton = null!;
    public Label progressLabel = null!;
    public Image progressSprite = null!;
    public Component_View_DrawnObjectIcon itemIcon = null!;
    public SceneObject doneCheckmark = null!;
    public Label pipCount = null!;

    /// <summary>Of a full bar.</summary>
    public int initialProgressFillWidth;

    private DrawnObject? _requestedItemIcon;
    /// <summary>
    /// The -1 values match no real count, so the first call writes its text.
    /// </summary>
    private (int Current, int Requested) _progressShown = (-1, -1);
    private int _pipShown = -1;

    private static DailyQuestManager Quests => Game.Instance!.DailyQuestManager!;

    /// <summary>
    /// Forgets what was written, so that the next step writes the texts again in the new language.
    /// </summary>
    public override void OnLocalize(bool Force) => (_progressShown, _pipShown) = ((-1, -1), -1);

    public void SetIcon(string prefabName)
    {
        // The sign may appear for a quest that is already complete; then there is no icon to
        // create.
        if (Quests.IsCompleted)
        {
            ShowCheckmark();
            return;
        }

        (itemIcon.SceneObject.Active, doneCheckmark.Active) = (true, false);
        _requestedItemIcon = DrawnObject.CreateIcon_ForView(prefabName, itemIcon, anchorToBottomOfBounds: false);
        foreach (var area in itemIcon.SceneObject.GetAllBelow<Area>(includeInactive: true))
            area.Enabled = false;
    }

    public void ShowCheckmark()
    {
        // Both SetIcon and SetProgress may lead here, so the icon can be gone already.
        _requestedItemIcon.OrNone()?.DestroyDrawnObject_UI_Icon();
        _requestedItemIcon = null;
        (itemIcon.SceneObject.Active, doneCheckmark.Active) = (false, true);
    }

    public void SetProgress(int current, int requested)
    {
        if (_progressShown == (current, requested))
            return;

        _progressShown = (current, requested);
        var isDone = current >= requested;
        progressLabel.Text = isDone
            ? ScriptLocalization.Get("Script/Daily_Quest_Complete")
            : $"{Digits.Of(current)}/{Digits.Of(requested)}";
        // Multiplies before dividing, since these are whole numbers: with a full width of 200, 3
        // of 8 gives 600 / 8 = 75, while 3 / 8 would give 0. A request of 0 counts as done and
        // does not reach the division.
        progressSprite.Width = isDone ? initialProgressFillWidth : current * initialProgressFillWidth / requested;
        progressSprite.Enabled = current > 0;
        if (isDone)
            ShowCheckmark();
    }

    public void ToggleGiveButton(bool isShown)
    {
        giveNowButton.Active = isShown;
        // The count is looked up only for a visible button and written only when it differs from
        // the last one.
        if (isShown && Quests.GetCountOfRequestedItemAvailableInCamp() is var count && count != _pipShown)
            (_pipShown, pipCount.Text) = (count, Digits.Of(count));
    }

    public void OnGiveNow()
    {
        // The sign itself changes nothing here; its numbers follow on later steps, as the things
        // arrive at the ship.
        Quests.CollectAvailableItemsFromCamp();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Rivu_TapGiveButton);
    }
}
