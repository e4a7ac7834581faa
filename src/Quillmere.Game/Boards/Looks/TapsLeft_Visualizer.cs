/*
 * Keeps as many icons visible as the owner has taps left, up to the number of child places. Init
 * is called by OnStart or by the first TapAmountChanged, whichever comes first; it either sets
 * owner, icon name and slots together or destroys the component. TapAmountChanged then compares
 * the taps with the slots marked as shown, and shows or hides random ones to make up the
 * difference. No icon appears before that call.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;

namespace Quillmere.Boards;

/// <summary>
/// Shows one small icon of what a tap gives for each tap that the object above has left. Each child is the place for one icon, as wide as
/// its box.
/// </summary>
public sealed class TapsLeft_Visualizer : Component
{
    private DrawnObject? _owner;
    private Slot[] _slots = [];
    private string _iconPrefab = "";
    private bool _isInitialized;

    private int Shown => _slots.Count(static slot => slot.IsShown);

    /// <summary>Called by whoever changes the number of taps.</summary>
    public void TapAmountChanged()
    {
        if (!_isInitialized)
            Init();

        // With 5 taps and 3 slots this is 3. After a failed Init there is neither owner nor slot,
        // so it is 0 and both loops are skipped.
        var wanted = Math.Clamp(_owner?.m_tapsLeft ?? 0, 0, _slots.Length);
        // Shown is read once per loop, and each Show marks one more slot. As wanted never exceeds
        // the number of slots, Pick finds a hidden one each time.
        for (var shown = Shown; shown < wanted; shown++)
            Show(Pick(isShown: false));
        for (var shown = Shown; shown > wanted; shown--)
            Hide(Pick(isShown: true));
        _owner?.DeathComponent.OrNone()?.UpdateRendererSetAndAlignVisuals();
    }

    public void Init()
    {
        // Set before the checks, so that a failed Init isn't run and reported again by the next
        // caller.
        _isInitialized = true;
        var owner = SceneObject.Parent?.Get<DrawnObject>();
        if (owner is null)
            KillSelf("TapsLeft_Visualizer was not a direct child of a DrawnObject. It needs to be. Suiciding now.");
        else if (owner.IsIcon)
            KillSelf("");
        else if (SceneObject.Children.Count == 0)
            KillSelf("TapsLeft_Visualizer has no children. "
                + "It expects 1 or more child game objects to use as locators for the icons it will show.");
        else if (owner.Definition.TapBehavior is not { } taps)
            KillSelf("TapsLeft_Visualizer is part of a DrawnObject with no TapBehavior. Killing self.");
        else if (UsualLoot(taps) is not { Length: > 0 } icon)
            KillSelf("TapsLeft_Visualizer is part of a DrawnObject with no DefaultLoot in a TapBehavior that we can use to create the "
                + "DrawnIcon for the visuals.");
        else
            (_owner, _iconPrefab, _slots) = (owner, icon, [.. Globals.GetChildren(SceneObject)!.Select(static place => new Slot(place))]);
    }

    protected override void OnStart()
    {
        if (!_isInitialized)
            Init();
    }

    protected override void OnDestroy()
    {
        // Hidden icons are only inactive, so they have to be destroyed here too.
        foreach (var slot in _slots)
            if (slot.Icon.IsAlive())
                slot.Icon.DestroyDrawnObject_UI_Icon();
    }

    /// <summary>
    /// Null when a tap creates nothing; Init treats that like an empty name.
    /// </summary>
    private static string? UsualLoot(OnTapBehaviorDefinition taps)
    {
        taps.CreateOnTap?.TryCacheLevelLoot(); // chests give something else in each level
        return taps.CreateOnTap?.GetDefaultLootPrefab();
    }

    /// <summary>A random slot; if that doesn't fit, the first that does.</summary>
    private Slot Pick(bool isShown)
    {
        // The caller makes sure that a fitting slot exists. If slot 0 is drawn but already shown
        // while a hidden one is wanted, the search from the start may give slot 1.
        var drawn = _slots[Globals.RandomInt(0, _slots.Length - 1)];
        return drawn.IsShown == isShown ? drawn : Array.Find(_slots, slot => slot.IsShown == isShown)!;
    }

    private void Show(Slot slot)
    {
        // Made at the first showing and used again after Hide; if none could be made, the next
        // showing tries again.
        slot.Icon ??= CreateIcon(slot.Place);
        // Marked even when there is no icon, so that the number of marked slots still matches the
        // taps.
        slot.IsShown = true;
        if (slot.Icon is null)
            return;

        slot.Icon.SceneObject.Active = true;
        ObjectAnim.PlayNewObjectAppear(slot.Icon, resetToRestingScaleFirst: false);
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_ObjectGrowsOrMiscAppears, _owner!.SceneObject.Position);
    }

    private static void Hide(Slot slot)
    {
        slot.Icon?.SceneObject.Active = false;
        slot.IsShown = false;
    }

    private DrawnObject? CreateIcon(SceneObject place)
    {
        const float InFront = -0.1f;
        if (DrawnObject.CreateIcon_ForInWorld(_iconPrefab) is not { } icon)
            return null;

        // A place without a box counts as 1 wide.
        icon.SetLocalScaleToXOnLargestSide(place.Get<BoxArea>()?.Size.X ?? 1);
        var root = icon.Root ?? icon.SceneObject;
        root.SetParent(place);
        // Set after the parent, because these values are relative to the place.
        root.LocalPosition = new Vector3(0, 0, InFront);
        root.LocalAngles = Vector3.Zero;
        return icon;
    }

    private void KillSelf(string reason)
    {
        if (reason.Length > 0)
            ErrorSink.Report(reason);
        Enabled = false;
        Destroy();
    }

    /// <summary>
    /// IsShown is kept apart from Icon, since a hidden slot keeps its icon and a shown one may have
    /// none.
    /// </summary>
    private sealed class Slot(SceneObject place)
    {
        public readonly SceneObject Place = place;
        public DrawnObject? Icon;
        public bool IsShown;
    }
}
