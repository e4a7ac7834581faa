/*
 * Puts a lock or an arrow on an object as a child scene object and takes it off again. Both kinds
 * come from CreateMarker, are then parented and centred, and are remembered in m_lock or
 * m_tapArrow, whose liveness decides whether another may be added. The single and the double tap
 * arrow share one field, so placing one replaces the other.
 */
using System.Numerics;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Boards;

// The lock on what is not paid yet, and the arrow over what can be tapped.
public partial class DrawnObject
{
    private const float DepthOfMarkers = -2;

    public SceneObject? m_lock { get; set; }

    public SceneObject? m_tapArrow { get; set; }

    public void TryAddLock()
    {
        // Any one of the three reasons is enough for a lock; a living lock is never doubled.
        if (m_lock.IsAlive() || !IsLockedStarterBundleObject() && !IsLockedTimedBundleChest() && !OnTapRequiresPayment)
            return;

        m_lock = CreateMarker("Lock", "lock");
        if (m_lock is null)
            return;

        m_lock.SetParent(SceneObject);
        m_lock.LocalPosition = new Vector3(0, m_lock.LocalPosition.Y, DepthOfMarkers);
    }

    public void TryRemoveLock(bool playUnlockVFXandAudio)
    {
        // The effect needs the position of the lock, so it is created before the lock is
        // destroyed.
        if (m_lock.IsAlive())
        {
            if (playUnlockVFXandAudio)
            {
                AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_Unlock, DrawnObjectPosition);
                Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_ChestUnlock, m_lock.Position);
            }

            m_lock.Destroy();
        }

        m_lock = null;
    }

    public bool IsLockedStarterBundleObject() => HasCategory(CategoryID.StarterBundle_1) && !ShopSaveManager.DidPurchaseStarterPack;

    /// <summary>
    /// The prefix is matched with exact case, but the purchase is looked up by the lower-case name.
    /// </summary>
    public bool IsLockedTimedBundleChest() =>
        Definition.PrefabName.StartsWith("TimedBundleChest_", StringComparison.Ordinal)
        && !ShopSaveManager.HasPurchasedTimedBundleChest(Definition.PrefabName.ToLowerInvariant());

    /// <param name="showEvenIfItemTypeHadArrowBefore">
    /// Otherwise only kinds get one that ask for it and that the player has never tapped.
    /// </param>
    public void TryAddTapArrow(bool showEvenIfItemTypeHadArrowBefore)
    {
        if (Game.InAnEventArea_Type2_ScorePuzzle || Definition.TapBehavior is null || !HasTapsAvailable || m_tapArrow.IsAlive())
            return;

        // Forcing skips only this last test; the conditions above still hold.
        if (showEvenIfItemTypeHadArrowBefore || Definition is { ShowTapArrowBeforeFirstTap: true, EverTapped: false })
            TryPutArrowOnTop(PrefabDB.kPrefabName_TapArrow);
    }

    public void ForceAddTapArrow() => TryAddTapArrow(showEvenIfItemTypeHadArrowBefore: true);

    public void TryRemoveTapArrow()
    {
        m_tapArrow.OrNone()?.Destroy();
        m_tapArrow = null;
    }

    /// <summary>
    /// Checks neither taps nor an existing arrow; the result tells whether the arrow was placed.
    /// </summary>
    public bool TryAddDoubleTapArrow() => TryPutArrowOnTop(PrefabDB.kPrefabName_DoubleTapArrow);

    private bool TryPutArrowOnTop(string template)
    {
        if (Dead || State == MatchStateID.BeingCarried)
            return false;

        var top = Globals.GetTotalBounds(m_root!).Max.Y;
        if (CreateMarker(template, "tap arrow") is not { } arrow)
            return false;

        // The old arrow goes only after the new one exists, so a failed creation leaves it
        // standing.
        TryRemoveTapArrow();
        // The top is a height in the world, so the arrow is placed there before it gets its
        // parent; afterwards only its local height is kept.
        arrow.Position = new Vector3(X, top, Z);
        arrow.SetParent(m_root);
        arrow.LocalPosition = new Vector3(0, arrow.LocalPosition.Y, DepthOfMarkers);
        m_tapArrow = arrow;
        return true;
    }

    /// <summary>On a carried object, which is drawn smaller, the marker is smaller too.</summary>
    private SceneObject? CreateMarker(string template, string whatItIs)
    {
        // With a resting scale of 1 and a carried scale of 0.5, the marker is halved in width and
        // height while its depth scale stays. TryPutArrowOnTop turns carried objects away, so this
        // serves the lock.
        var marker = Globals.CreateFromPrefabAt(template, DrawnCenter);
        if (marker is null)
            ErrorSink.Report($"Tried to create {whatItIs} on object: {this} but it failed.");
        else if (State == MatchStateID.BeingCarried)
            marker.LocalScale *= new Vector3(new Vector2(SceneObject.LocalScale.X / m_restingScale.X), 1);
        return marker;
    }
}
