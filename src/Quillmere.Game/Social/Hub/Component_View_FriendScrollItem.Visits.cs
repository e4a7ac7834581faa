/*
 * Swaps a row's buttons for a progress bar while a camp is fetched. A tap goes out through the
 * visit callback, and OnProgress or OnErrorInProgress report back to the row. ShowBar makes each
 * swap, so bar and buttons are not shown together. An error stays for two seconds unless new
 * progress clears CheckedErrorInProgress first.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Social;

// The way into a camp. While it is downloaded, a bar stands in place of the buttons.
public sealed partial class Component_View_FriendScrollItem
{
    public Button? _buttonVisit;

    /// <summary>All buttons.</summary>
    public SceneObject? _rootWidget;

    public Slider? _progressbar;
    public Label? _textprogress;

    private UserCallback? _onVisitClicked;

    public bool CheckedErrorInProgress { get; private set; }

    /// <summary>
    /// A row that was switched off during a download comes back with its buttons and an empty bar.
    /// </summary>
    protected override void OnEnable()
    {
        _progressbar?.Value = 0;
        _spinnerHide?.Active = false;
        CheckedErrorInProgress = false;
        ShowBar(false);
    }

    public void OnVisitClicked() => _onVisitClicked?.Invoke(User, this);

    /// <summary>The row may be gone by now. All of the count gives the buttons back.</summary>
    public void OnProgress(float number, float Count)
    {
        CheckedErrorInProgress = false;
        if (!this.IsAlive() || _progressbar is null)
            return;

        // 3 of 12 keeps the bar and moves it to 0.25; 12 of 12 hides it and skips both branches
        // below.
        ShowBar(number < Count);
        if (number == 0)
        {
            _progressbar.Value = 0;
            _textprogress?.ShowTerm("Dialogs/Event_Please_Wait");
        }
        else if (number < Count)
        {
            TweenValueProggresbar.Begin(_progressbar.SceneObject, duration: 0.2f, number / Count, _textprogress);
        }
    }

    public void OnErrorInProgress()
    {
        if (!this.IsAlive())
            return;

        CheckedErrorInProgress = true;
        ShowBar(true);
        // A movement still running would push the bar up again after it is set to zero.
        _progressbar?.Get<TweenValueProggresbar>()?.Enabled = false;
        _progressbar?.Value = 0;
        _textprogress?.ShowTerm("Error");
        Stage.Motions.Call(_textprogress?.SceneObject, afterSeconds: 2, HideErrorInProgress);
    }

    private void HideErrorInProgress()
    {
        // Progress since the error has lowered the flag, and then the bar belongs to the new
        // attempt and must stay.
        if (CheckedErrorInProgress)
            ShowBar(false);
    }

    private void OfferVisit()
    {
        // A camp without dragon power cannot be visited, so the button stays but takes no taps.
        _buttonVisit?.IsUsable = User.DragonPower > 0;
        ShowBar(false);
    }

    private void ShowBar(bool shown)
    {
        _progressbar?.SceneObject.Active = shown;
        _rootWidget?.Active = !shown;
        RefreshHasFriendRequestBeenSent();
    }
}
