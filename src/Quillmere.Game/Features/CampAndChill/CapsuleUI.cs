/*
 * Fills a capsule's card and switches its price between gems and 0. Initialize draws the card and
 * starts the free timer, which calls SetCapsuleFree when it runs out; a free purchase starts it
 * again. _isFree tells the manager whether to charge, so it changes only together with the cost
 * label.
 */
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.CampAndChill;

/// <summary>The card of a capsule: what may be in it, its price, and when it is free.</summary>
public sealed class CapsuleUI : Component
{
    /// <summary>
    /// The manager is asked for the free time by this value and not by the capsule's own Type, so
    /// the two must agree.
    /// </summary>
    public CapsuleType type;
    public Image pointIcon = null!;
    public Label pointLabel = null!;
    public List<Component_View_DrawnObjectIcon> possibleRewards = [];
    public Label costLabel = null!;
    public TimerUI? freeTimer;

    private CapsuleData _capsule = null!;
    private bool _isFree;

    private static CampAndChillManager Manager => CampAndChillManager.Instance;

    /// <summary>The countdown stands still while the computer sleeps.</summary>
    protected override void OnPause(bool paused)
    {
        if (!paused)
            SetFreeTimer();
    }

    public void Initialize(CapsuleData capsule)
    {
        _capsule = capsule;
        Get<ThingCard>()!.Show(capsule.CapsulePrefabName);
        pointIcon.PictureName = capsule.PointIconName;
        pointLabel.Text = capsule.Type is CapsuleType.Bronze or CapsuleType.Silver
            ? "+" + Digits.Of(capsule.MinPoint)
            : $"{Digits.Of(capsule.MinPoint)}-{Digits.Of(capsule.MaxPoint)}";
        // Zip ends with the shorter list: a capsule with a single reward leaves the icons
        // untouched.
        foreach (var (icon, reward) in possibleRewards.Zip(capsule.GetUIRewards()))
            icon.Show(reward.PrefabName);
        SetFreeTimer();
    }

    public void SetFreeTimer()
    {
        (_isFree, costLabel.Text) = (false, Digits.Of(_capsule.Cost));
        // The timer may call SetCapsuleFree before Initialize returns, so the card must already be
        // set to not free.
        freeTimer?.Initialize(Manager.SecondsUntilFree(type), SetCapsuleFree);
    }

    public void SetCapsuleFree() => (_isFree, costLabel.Text) = (true, Digits.Of(0));

    public void BuyCapsule()
    {
        Manager.BuyCapsule(_capsule, _isFree);
        if (!_isFree)
            return;

        // Stored first, because SetFreeTimer asks the manager for the new wait.
        Manager.SetLastTimeCapsuleFree(type);
        SetFreeTimer();
    }
}
