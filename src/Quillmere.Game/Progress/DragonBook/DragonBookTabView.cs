/*
 * Shows one breed as a tab in one of three states and reports taps through the callback given to
 * Init. UpdateTabViews fills it from a DragonBookTab and may give the same view another breed
 * later, so id and icon are not fixed. SetIcon, SetState and OnEnable all end in UpdateIcon,
 * because the icon depends on the prefab, on the state and on whether the tab is active in the
 * scene.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>The bookmark of a breed, with its egg, its dragon power and what is new there.</summary>
public sealed class DragonBookTabView : Component
{
    /// <summary>
    /// The power is written dark green on the focused tab and light green on the others.
    /// </summary>
    public static readonly Colour focusedDPColor = new(0, 0.41f, 0);
    public static readonly Colour unfocusedDPColor = new(0.56f, 0.92f, 0.59f);

    public SceneObject activeContainer = null!;
    public SceneObject inactiveContainer = null!;
    public SceneObject undiscoveredContainer = null!;
    public SceneObject newBadge = null!;
    public SceneObject eventBadge = null!;
    public SceneObject mergeIndicator = null!;
    public SceneObject dpContainer = null!;
    public Label dpAmount = null!;
    public Image border = null!;
    public Image background = null!;
    public Component_View_DrawnObjectIcon icon = null!;
    public Label breedName = null!;
    public Label itemCount = null!;

    private Action<DragonBookTabView>? _tapCallback;

    public enum State { Focused, Unfocused, Undiscovered }

    /// <summary>Of its breed.</summary>
    public string id { get; private set; } = "";

    /// <summary>
    /// Undiscovered until the first SetState, so a SetIcon before that makes no icon yet.
    /// </summary>
    public State state { get; private set; } = State.Undiscovered;

    public string? iconName { get; private set; }

    /// <summary>
    /// Makes up for an icon that was held back while the tab was inactive.
    /// </summary>
    protected override void OnEnable() => UpdateIcon();

    protected override void OnDestroy() => _tapCallback = null;

    public void Init(string breedId, Action<DragonBookTabView> tapCallback) => (id, _tapCallback) = (breedId, tapCallback);

    /// <summary>
    /// Null or an empty name hides the icon.
    /// </summary>
    public void SetIcon(string? prefabName)
    {
        iconName = prefabName;
        UpdateIcon();
    }

    /// <summary>
    /// Border and background share one picture.
    /// </summary>
    public void SetBorder(string spriteName) => border.PictureName = background.PictureName = spriteName;

    public void SetEventBadge(bool isShown) => eventBadge.Active = isShown;

    public void SetNewBadge(bool isShown) => newBadge.Active = isShown;

    public void SetIsMergeable(bool isShown) => mergeIndicator.Active = isShown;

    public void SetBreed(string text, Colour colour) => (breedName.Text, breedName.TextColour) = (text, colour);

    public void SetItemCount(int count) => itemCount.Text = "x" + Digits.Of(count);

    public void SetDragonPower(int power) => dpAmount.Text = Digits.Of(power);

    public void SetState(State value)
    {
        state = value;
        activeContainer.Active = state == State.Focused;
        // The count is hidden on the focused tab as well as on an undiscovered one.
        inactiveContainer.Active = itemCount.SceneObject.Active = state == State.Unfocused;
        undiscoveredContainer.Active = state == State.Undiscovered;
        // Name and power show in both discovered states, focused or not.
        dpContainer.Active = breedName.SceneObject.Active = state != State.Undiscovered;
        dpAmount.TextColour = state == State.Focused ? focusedDPColor : unfocusedDPColor;
        // Has to come after state is set, since an undiscovered breed shows no icon.
        UpdateIcon();

        // The tab's own component set must include a Button. Its Reason is set in every state,
        // though the button is unusable only while the breed is undiscovered.
        var button = Get<Button>()!;
        (button.IsUsable, button.Reason) = (state != State.Undiscovered, ScriptLocalization.Get("Dialogs/DragonBook_HowToMeet"));
    }

    public void OnTap() => _tapCallback?.Invoke(this);

    /// <summary>A shut book makes no icons; an icon of the right kind is kept.</summary>
    private void UpdateIcon()
    {
        // All three conditions must hold; otherwise the icon is switched off and no new one is
        // made.
        icon.SceneObject.Active = !string.IsNullOrEmpty(iconName) && state != State.Undiscovered && SceneObject.IsActiveInScene;
        if (icon.SceneObject.Active)
            DrawnObject.CreateIcon_ForView(iconName!, icon, anchorToBottomOfBounds: true);
    }
}
