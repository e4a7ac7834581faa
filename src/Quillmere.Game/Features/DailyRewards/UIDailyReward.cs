/*
 * Leads the plinth from Lock through ReadyToUnLock to UnLock. Begin looks for the manager and
 * picks the first state; without a manager it sets no OnTap, and Refresh does nothing. Refresh
 * keeps the meter and the served reward up to date and starts Unlock once the reward may be had.
 * OpenDailyReward, reached through OnTap, takes the last step and chooses the popup.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Particles;
using Quillmere.Interface;

namespace Quillmere.Features.DailyRewards;

/// <summary>The plinth in the camp on which a reward waits every day. A tap opens it, or asks about the day that was missed.</summary>
public sealed class UIDailyReward : CampSight
{
    /// <summary>Set while the plinth is there.</summary>
    public static Action? OnTap;

    public ParticleSystem fire = null!;

    /// <summary>One for each week of a cycle.</summary>
    public List<Colour> fireColors = [];

    public SpriteRenderer rewardSprite = null!;

    private DailyRewardManager? _manager;
    private string? _rewardName;
    /// <summary>
    /// What the meter was last drawn for. The default has the state None, which Begin never enters,
    /// so resetting to it makes the next Refresh draw the texts again.
    /// </summary>
    private (DailyRewardState State, int Power, long Second) _onMeter;

    public DailyRewardState State { get; private set; }

    private DailyRewardManager Manager => _manager!;

    public void OpenDailyReward()
    {
        // This tap ends the unlocking: Refresh serves no reward before the state is UnLock.
        if (State == DailyRewardState.ReadyToUnLock)
            Enter(DailyRewardState.UnLock);

        if (!Manager.HasEverClaimed)
            OpenTutorialPanel();
        else if (Manager.HasStreak() || !Manager.IsRewardReady()) // behind a clock that was set back no day has been missed
            OpenRewardPanel();
        else
            OpenLoseStreakPanel();
    }

    public void OpenRewardPanel() => FeaturePopup.Show<DailyRewardPopup>(PopupType.DailyReward)?.Initialize(this, Manager);

    public void OpenTutorialPanel() => FeaturePopup.Show<DailyRewardTutorialPopup>(PopupType.DailyRewardTutorial)?.Initialize(this);

    public void OpenLoseStreakPanel() => FeaturePopup.Show<LoseStreakPopup>(PopupType.DailyRewardLoseStreak)?.Initialize(this, Manager);

    public override void OnLocalize(bool Force) => _onMeter = default;

    internal static new void Reset() => OnTap = null;

    protected override void Begin()
    {
        if ((_manager = DailyRewardManager.For(this)) is null)
            return;

        OnTap = OpenDailyReward;
        Enter(Manager.IsDailyRewardUnlocked() ? DailyRewardState.UnLock : DailyRewardState.Lock);
        if (State == DailyRewardState.UnLock && Manager.IsRewardReady())
            Attention.WhenFree(OpenDailyReward);
    }

    protected override void Refresh()
    {
        if (_manager is null)
            return;

        // Seconds count only while the next reward is awaited, so the text is then built once a
        // second; otherwise the 0 stands still and only a new state or power redraws it.
        var counts = State == DailyRewardState.UnLock && !Manager.IsRewardReady();
        var now = (State, DrawnObject.TotalDragonPower, counts ? Stage.Clock.LocalNow.Ticks / TimeSpan.TicksPerSecond : 0);
        if (now != _onMeter)
            ShowOnMeter(Manager.GetProgressbarText(State), Manager.GetProgressbarValue(State));
        _onMeter = now;

        if (State == DailyRewardState.UnLock && _rewardName != Manager.CurrentReward.Name)
            Serve(Manager.CurrentReward);
        // Unlock changes the state before its first wait, so once it has begun this no longer
        // holds and it isn't started twice.
        if (State == DailyRewardState.Lock && Manager.IsDailyRewardUnlocked() && MayBeginShow)
            StartRoutine(Unlock());
    }

    protected override void OnDestroy()
    {
        // Another plinth may have put its own handler here by now, and that one must stay.
        if (OnTap?.Target == this)
            OnTap = null;
    }

    private void Enter(DailyRewardState state)
    {
        State = state;
        AttachMeter(state == DailyRewardState.UnLock ? PrefabDB.kPrefabName_ProgressBar_AlarmBonus : LockMeter);
    }

    private void Serve(Reward reward)
    {
        _rewardName = reward.Name;
        // Weeks count from 1 and the colours go round: with four colours, week 5 gives (5 - 1) % 4
        // = 0, the first again. The list must hold at least one.
        fire.StartColours = [fireColors[(Manager.PlayerActivityData.CurrentWeek - 1) % fireColors.Count]];
        fire.SceneObject.Active = rewardSprite.SceneObject.Active = true;
        rewardSprite.ShowKind(reward.Name);
        rewardSprite.SceneObject.LocalScale = new Vector3(reward.CampScale);
    }

    private IEnumerator<Wait> Unlock()
    {
        // Set directly and not through Enter, so the lock's meter stays attached until the tap.
        State = DailyRewardState.ReadyToUnLock;
        ObjectAnim.PlayNewObjectAppear(Thing);
        BeginShow();
        Cinematics?.EndCinematic(delay: 1.5f);
        yield return Wait.Seconds(2.5f);
        InLevel_UIEventHandler.Instance.ShowVictoryAnimation("DailyReward/Description3");
        EndShow();
    }
}
