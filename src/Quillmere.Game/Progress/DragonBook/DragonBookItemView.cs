/*
 * Shows one entry of a dragon book page and passes its button taps on. UpdateItemViews calls Init
 * with the guid and the three callbacks, then the Set methods for frame, icon, texts and the
 * visible parts. The view holds no entry, only the guid in id, by which the callbacks find it
 * again. OnStep switches the icon on and off as the portrait moves across the camera's view.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>The portrait of one egg or dragon. The older a dragon is, the more of it it fills.</summary>
public sealed class DragonBookItemView : Component
{
    /// <summary>
    /// The four scales are picked in SetIcon by the VisibleLevel of the kind, not by the level
    /// shown in the label.
    /// </summary>
    public const float k_LEVEL_1_SCALE = 0.6f;
    public const float k_LEVEL_2_SCALE = 0.8f;
    public const float k_LEVEL_3_SCALE = 1;
    public const float k_LEVEL_4_SCALE = 1.2f;

    public SceneObject frameGold = null!;
    public SceneObject frameSilver = null!;
    public Label nameLabel = null!;
    public Label levelLabel = null!;
    public Label dragonPowerLabel = null!;
    public Label mergeButtonLabel = null!;
    public SceneObject mergeButton = null!;
    public SceneObject levelContainer = null!;
    public SceneObject renameContainer = null!;
    public SceneObject dragonPowerContainer = null!;
    public Component_View_DrawnObjectIcon icon = null!;

    private Action<DragonBookItemView>? _infoCallback;
    private Action<DragonBookItemView>? _mergeCallback;
    private Action<DragonBookItemView>? _renameCallback;
    /// <summary>
    /// Holds the icon back in OnStep until SetIcon has been called with a prefab.
    /// </summary>
    private bool _iconLoaded;

    /// <summary>Of its board object.</summary>
    public ulong id { get; private set; }

    public RarityID breedRarity { get; private set; }

    public string iconName { get; private set; } = "";

    /// <summary>Dragons that are scrolled off the screen need not flap.</summary>
    protected override void OnStep()
    {
        var (low, high) = Stage.Widgets.Root!.Camera.View;
        var x = SceneObject.Position.X;
        // Only the horizontal position of the portrait's own origin counts, not its width, and a
        // position right on the edge is outside.
        icon.SceneObject.Active = _iconLoaded && x > low.X && x < high.X;
    }

    /// <summary>
    /// Dropping the callbacks lets go of the controller; a tap after this does nothing.
    /// </summary>
    protected override void OnDestroy() => _infoCallback = _mergeCallback = _renameCallback = null;

    public void Init(ulong guid, Action<DragonBookItemView> info, Action<DragonBookItemView> merge, Action<DragonBookItemView> rename) =>
        (id, _infoCallback, _mergeCallback, _renameCallback) = (guid, info, merge, rename);

    /// <summary>
    /// Gold and silver exclude each other, and any other rarity shows neither frame.
    /// </summary>
    public void SetRarityFrame(RarityID rarity)
    {
        breedRarity = rarity;
        (frameGold.Active, frameSilver.Active) = (rarity is RarityID.Premium or RarityID.Event, rarity == RarityID.Rare);
    }

    public void SetIcon(string prefabName, DragonBookItem.Type type)
    {
        iconName = prefabName;
        // An icon that already has its object is left alone, though iconName takes the new name in
        // any case.
        if (prefabName.Length == 0 || icon.HasDrawnObject)
            return;

        _iconLoaded = true;
        if (DrawnObject.CreateIcon_ForView(prefabName, icon, anchorToBottomOfBounds: type == DragonBookItem.Type.Egg) is not { } made)
            return;

        Globals.RemoveShadows(made);
        // Levels 2 to 4 and 8 to 10 share their scales, so a VisibleLevel of 9 is drawn at 1, like
        // 3. All other levels, 1 and 7 among them, get 0.6.
        icon.SetIconScale(MatchObjectDefinition.Definitions[prefabName]!.VisibleLevel switch
        {
            2 or 8 => k_LEVEL_2_SCALE,
            3 or 9 => k_LEVEL_3_SCALE,
            4 or 10 => k_LEVEL_4_SCALE,
            _ => k_LEVEL_1_SCALE,
        });
    }

    /// <summary>
    /// A dragon without a name shows the prompt to give it one; OnRename's callback also ends up
    /// here.
    /// </summary>
    public void SetName(string name) => nameLabel.Text = name.Length > 0 ? name : ScriptLocalization.Get("Script/TapToSetName");

    public void SetTexts(string name, int level, int dragonPower, int mergeCount)
    {
        SetName(name);
        levelLabel.Text = ScriptLocalization.Fill("Script/ObjectLevelLabel_WithNumber", Digits.Of(level));
        dragonPowerLabel.Text = Digits.Of(dragonPower);
        mergeButtonLabel.Text = ScriptLocalization.Fill("MergeNumeric", Digits.Of(mergeCount));
    }

    /// <summary>
    /// Button and power are switched against each other, so a caller that wants both hidden has to
    /// call SetDragonPowerVisibility afterwards.
    /// </summary>
    public void SetMergeButtonVisibility(bool isShown) => (mergeButton.Active, dragonPowerContainer.Active) = (isShown, !isShown);

    public void SetLevelVisibility(bool isShown) => levelContainer.Active = isShown;

    public void SetRenameVisibility(bool isShown) => renameContainer.Active = isShown;

    public void SetDragonPowerVisibility(bool isShown) => dragonPowerContainer.Active = isShown;

    /// <summary>
    /// Passes the view itself, from which the handler reads the id; before Init there is no
    /// callback and nothing happens.
    /// </summary>
    public void OnInfo() => _infoCallback?.Invoke(this);

    public void OnMerge() => _mergeCallback?.Invoke(this);

    public void OnRename() => _renameCallback?.Invoke(this);
}
