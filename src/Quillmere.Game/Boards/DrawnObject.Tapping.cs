using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Flow;

namespace Quillmere.Boards;

// What a tap does, what it costs, and how an object shows that it is selected or locked.
public partial class DrawnObject
{
    public int m_tapsLeft { get; set; }

    public int m_startingTaps { get; set; }

    public TapsLeft_Visualizer? m_tapVisualizer { get; set; }

    public bool m_onTapCostPaid { get; set; }

    public SceneObject? m_lock { get; set; }

    public SceneObject? m_tapArrow { get; set; }

    public bool m_selected { get; set; }

    public SceneObject? m_highlight { get; set; }

    /// <summary>When the tap behaviour last ran: a double tap right after it sends no dragon.</summary>
    public TimeStamp? m_tapToSendDragonTimeStamp { get; set; }

    /// <summary>Played instead of the sound of the tap behaviour.</summary>
    public SoundClip? OnTapAudioOverride { get; set; }

    public DeselctObjectMover? _deselctObjectMover { get; set; }

    public Component_ObjectLabel? ObjectLabel { get; set; }

    public bool Selected => m_selected;

    public bool Highlighted => m_highlight.IsAlive();

    public bool HasLabel => ObjectLabel.IsAlive();

    public bool HasTapsAvailable => m_tapsLeft >= 1 || Definition.InfiniteTaps;

    /// <summary>The first tap costs gems, which are not paid yet.</summary>
    public bool OnTapRequiresPayment => !m_onTapCostPaid && CostsGemsHere;

    public bool WasUnlockedWithGems => m_onTapCostPaid && CostsGemsHere;

    /// <summary>Only the camp asks for gems.</summary>
    private bool CostsGemsHere => Definition.TapBehavior is { HasOnTapGemCost: true } && Game.InAHomeArea;

    [Pending]
    public virtual void Tapped() { }

    [Pending]
    public virtual void DoubleTapped() { }

    [Pending]
    public virtual void Select() { }

    /// <param name="moveCenterForce">Slides an idle object back to the middle of its block.</param>
    [Pending]
    public virtual void Deselect(bool moveCenterForce) { }

    [Pending]
    public void ConfirmedTap() { }

    [Pending]
    public void TriggerTapBehavior() { }

    /// <summary>Gives one tap back.</summary>
    [Pending]
    public void TryReplenishTap() { }

    [Pending]
    public void ShowConfirmationPopup() { }

    [Pending]
    public void TapPaymentConfirmed() { }

    [Pending]
    public void UpdateEverTapped() { }

    [Pending]
    public void checkedDirectUpgrade() { }

    [Pending]
    public void TryAddLock() { }

    [Pending]
    public void TryRemoveLock(bool playUnlockVFXandAudio) { }

    [Pending]
    public bool IsLockedStarterBundleObject() => false;

    [Pending]
    public bool IsLockedTimedBundleChest() => false;

    [Pending]
    public void TryAddTapArrow(bool showEvenIfItemTypeHadArrowBefore) { }

    [Pending]
    public void ForceAddTapArrow() { }

    [Pending]
    public void TryRemoveTapArrow() { }

    [Pending]
    public bool TryAddDoubleTapArrow() => false;

    /// <summary>An empty text removes the label.</summary>
    public void SetLabel(string newLabel)
    {
        if (newLabel.Length == 0)
        {
            ObjectLabel.OrNone()?.Destroy();
            ObjectLabel = null;
        }
        else if (ObjectLabel.IsAlive())
        {
            ObjectLabel.SetLabel(newLabel);
        }
        else
        {
            ObjectLabel = Component_ObjectLabel.Create(this, newLabel);
        }
    }

    [Pending]
    public void HighlightGreen() { }

    [Pending]
    public void RemoveHighlight() { }

    [Pending]
    public bool SetGridObjectHighlight(string prefabBaseWithoutDimensions) => false;

    [Pending]
    public string GetBrownHighlightPrefabName() => "";

    [Pending]
    public string GetBlackHighlightPrefabName() => "";

    [Pending]
    public void HideDropTargetHighlightAndInfo() { }
}
