/*
 * Keeps the dragons inside a house in two lists, sleepers and relaxers, and moves them in and out
 * through EnterHome and ExitHome. Each step advances the sleep, may send a relaxer out, and then
 * brings particles, progress meter and sleep control into line with the lists. Forced exits take
 * the dragon off its list first and then call ExitHome. A save holds the dragons' ids; loading
 * only registers those ids, and the lists fill again as the dragons enter. One static focus is
 * shared by all homes and decides whose sleep control is shown.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Particles;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>The house in which tired dragons sleep, one after the other, and in which others relax while the camp is too full.</summary>
public sealed partial class Component_MonsterHome : Component
{
    /// <summary>
    /// Rolled once a step while a relaxer is inside and the board has room for one more: on average
    /// one leaves in 20 such steps.
    /// </summary>
    private const float ChanceToLeaveEachStep = 0.05f;

    public SceneObject m_doorLocator = null!;
    public SceneObject m_chimneyLocator = null!;

    private static Component_MonsterHome? _focusedHome;

    private DrawnObject _house = null!;
    private ParticleSystem? _snoring;
    private ParticleSystem? _smoke;
    /// <summary>
    /// Stays null for icons and while manual waking is switched off, so UpdateSleepControl checks
    /// it before use.
    /// </summary>
    private SceneObject? _sleepControl;
    /// <summary>
    /// Set by PlayDoor and cleared at the start of OnStep.
    /// </summary>
    private bool _hasSoundedThisStep;

    /// <summary>The home that shows the buttons for waking and sleeping.</summary>
    public static Component_MonsterHome? FocusedHome { get => _focusedHome.OrNone(); set => _focusedHome = value; }

    /// <summary>Who is inside to sleep; it is the turn of the first.</summary>
    public List<Monster> Sleepers { get; } = [];

    /// <summary>
    /// They leave in the order in which they came, as EjectARelaxer takes the first.
    /// </summary>
    public List<Monster> Relaxers { get; } = [];

    /// <summary>How many it is built for. It takes any number all the same.</summary>
    public int SoftCapacity => (int)_house.Strength;

    /// <summary>
    /// Relaxers take no sleeping place. With a capacity of 2 and 2 sleepers this is false, yet
    /// EnterHome would still add a third.
    /// </summary>
    public bool HasSleepSpace => Sleepers.Count < SoftCapacity;

    private static bool IsLevelLoaded => DrawnObject.CurrentLevel is { LoadComplete: true };

    protected override void OnCreate() => _house = Get<DrawnObject>()!;

    protected override void OnStart()
    {
        if (_house.LoadedFromSave)
            CheckForAppointmentProgress();
        if (_house.IsIcon)
            Enabled = false;
        else if (EmberfoldAppConfig.MANUAL_WAKE_SLEEP_ENABLED)
            CreateSleepControl();
    }

    protected override void OnStep()
    {
        // Cleared before anything below can send a dragon through the door, so that the first exit
        // of this step is heard.
        _hasSoundedThisStep = false;
        if (Sleepers.Count > 0)
            StepSleep();
        // The chance comes last, so that a random number is drawn only when a relaxer could really
        // leave.
        if (Relaxers.Count > 0 && !Monster.WouldBoardBeTooFullOfActiveMonstersWithNMore(1) && Globals.Chance(ChanceToLeaveEachStep))
            EjectARelaxer();
        // The displays follow the sleep and the ejection, so that they show who is still inside.
        Show(ref _snoring, Sleepers.Count > 0, PrefabDB.kPrefabName_Particles_Zzz, m_doorLocator);
        Show(ref _smoke, Relaxers.Count > 0, PrefabDB.kPrefabName_Particles_ChimneySmoke, m_chimneyLocator);
        UpdateProgressMeterPresence();
        UpdateProgressMeter();
        UpdateSleepControl();
    }

    /// <summary>None in a level that has never had a house.</summary>
    public static List<Component_MonsterHome>? GetAllMonsterHomes()
    {
        if (DrawnObject.CategoryObjects[CategoryID.MonsterHouse] is not { } houses)
            return null;

        var homes = new List<Component_MonsterHome>();
        foreach (var house in houses)
        {
            if (house.Get<Component_MonsterHome>() is { } home)
                homes.Add(home);
            else
                ErrorSink.Report("Monster Home Component is NULL when it should not be.");
        }

        return homes;
    }

    /// <summary>
    /// Lists the dragon by its reason, hides it and links it to this home. What follows depends on
    /// the moment: nothing more while the level loads, only the door sound for a saved dragon that
    /// enters a loaded level, and for one that enters in play also the end of its tweens, the tips
    /// and the overlay.
    /// </summary>
    public void EnterHome(Monster monster, HomeEnterReasonID reason, bool loadedFromSave)
    {
        if (reason == HomeEnterReasonID.Relax)
        {
            Relaxers.Add(monster);
            TomeTip.ShowGameTip(GameTipTypeID.Tip_DragonsChill);
        }
        else
        {
            Sleepers.Add(monster);
            // The saved finish time belongs to the first sleeper, so only the first to come in
            // from the save becomes current. This needs InitFromSaveData to have set the time
            // before.
            if (loadedFromSave && Sleepers.Count == 1 && sleepAppointmentFinishTime is not null)
                currentSleeper = monster;
        }

        monster.HomeCurrentlyInside = this;
        monster.SetActiveState(false);
        if (!IsLevelLoaded)
            return;

        PlayDoor(AudioManager.Instance.SFX_MonsterEnterHome);
        if (loadedFromSave)
            return;

        Tween.StopTweensOn(monster);
        ShowSleepGameTips();
        UpdateMonsterHomeRewardedVideoOverlay();
    }

    /// <summary>Whoever calls this has taken the dragon off the home's lists.</summary>
    public void ExitHome(Monster monster, bool spreadOut, bool setToWander)
    {
        ObjectAnim.PlaySpawnedSomething(_house);
        PlayDoor(AudioManager.Instance.SFX_MonsterExitHome);
        monster.SetActiveState(true);
        monster.SetRootPosition(Globals.Vec2(m_doorLocator.Position));
        ObjectAnim.PlayNewObjectAppear(monster);
        monster.ExitedHome(setToWander, _house);
        // Cleared after ExitedHome, so the dragon still names this home when that call begins.
        monster.HomeCurrentlyInside = null;
        if (spreadOut)
            Globals.SwoopDropToFreeMetaCell(monster);
        MusicManager.Instance.TryStartOrContinueTrack();
    }

    /// <summary>Takes one dragon out at once, as tired as it is.</summary>
    public void ForceDragonOutOfHome(Monster monster, bool spreadOut, bool setToWander)
    {
        // Remove tells whether the dragon was listed. Sleepers are tried only if it was not
        // relaxing, and only a dragon on neither list ends in the error.
        if (!Relaxers.Remove(monster) && !Sleepers.Remove(monster))
        {
            ErrorSink.Report("Trying to force a dragon out of a home that it's not in.");
            return;
        }

        // This is only reported. The dragon is on this home's list, so it is let out all the same,
        // and ExitHome clears the link.
        if (monster.HomeCurrentlyInside != this)
            ErrorSink.Report("Trying to force a dragon out of a home that the Monster.HomeCurrentlyInside doesn't think it's in.");
        // Without this the home would go on naming a dragon that is no longer inside.
        if (currentSleeper == monster)
            currentSleeper = null;
        ExitHome(monster, spreadOut, setToWander);
    }

    public void Tapped() => EjectARelaxer();

    public void EjectARelaxer()
    {
        if (Relaxers is not [var first, ..])
            return;

        ForceDragonOutOfHome(first, spreadOut: true, setToWander: true);
        if (Globals.Chance(0.5f))
            Shouts.Shout(ShoutCategoryID.Hi, ShoutPrefabID.FloatingTextPro_ShoutYelloPurple, first);
    }

    /// <summary>The house is going. Returns how many were inside.</summary>
    public int EjectAllMonstersWithoutRest()
    {
        var inside = Sleepers.Count + Relaxers.Count;
        // Each call takes the first dragon off the list, so the loop ends when the list is empty.
        // A foreach would fail on a list that changes under it.
        while (Sleepers is [var sleeper, ..])
            ForceDragonOutOfHome(sleeper, spreadOut: true, setToWander: false);
        while (Relaxers is [var relaxer, ..])
            ForceDragonOutOfHome(relaxer, spreadOut: true, setToWander: true);
        // The lists were emptied outside OnStep, so the meter is updated here and does not wait
        // for a next step.
        UpdateProgressMeterPresence();
        return inside;
    }

    /// <summary>
    /// The home that had the focus hides its control in its own next step.
    /// </summary>
    public void SetFocused() => FocusedHome = this;

    public SaveData_MonsterHome GetSaveDataObject()
    {
        // Without a sleeper no appointment is saved, even if a finish time is still held, as there
        // would be no dragon for it to belong to.
        var appointment = Sleepers.Count > 0 ? sleepAppointmentFinishTime?.GetSaveDataObject() : null;
        return new SaveData_MonsterHome
        {
            m_sleeperGuids = IdsOf(Sleepers),
            m_relaxerGuids = IdsOf(Relaxers),
            m_existsSleepAppt = appointment is not null,
            m_sleepTimeAppointment = appointment,
        };

        // An empty list is saved as null, which Expect reads as no ids.
        static List<ulong>? IdsOf(List<Monster> dragons) => dragons.Count > 0 ? dragons.ConvertAll(static dragon => dragon.GUID) : null;
    }

    /// <summary>The dragons are loaded later; each looks up its home and goes in.</summary>
    public void InitFromSaveData(SaveData_MonsterHome data)
    {
        Expect(data.m_sleeperGuids, Monster.LoadingSleeperToHomeGuidMap, nameof(Monster.LoadingSleeperToHomeGuidMap));
        Expect(data.m_relaxerGuids, Monster.LoadingRelaxerToHomeGuidMap, nameof(Monster.LoadingRelaxerToHomeGuidMap));
        if (data is { m_existsSleepAppt: true, m_sleepTimeAppointment: { } appointment })
            sleepAppointmentFinishTime = new TimeStamp(appointment);
    }

    internal static void Reset() => _focusedHome = null;

    /// <summary>
    /// Creates the effect when it is first wanted, or again once it is no longer alive; otherwise
    /// the same one is played and stopped. If creation fails the field stays without an effect, and
    /// the next step tries again.
    /// </summary>
    private static void Show(ref ParticleSystem? particles, bool isWanted, string template, SceneObject place)
    {
        if (isWanted && !particles.IsAlive())
        {
            var effect = Globals.CreateFromPrefabAt(template, place.Position);
            effect?.SetParent(place);
            particles = effect?.FindBelow<ParticleSystem>();
        }
        else if (isWanted && !particles!.IsPlaying)
        {
            particles.Clear();
            particles.Play();
        }
        else if (!isWanted && particles is { IsPlaying: true })
        {
            particles.Stop();
        }
    }

    /// <summary>
    /// Maps each dragon's id to this house, which must happen before the dragons look up their
    /// home. An id that is already registered keeps its first home.
    /// </summary>
    private void Expect(List<ulong>? dragons, UberDictionary<ulong, ulong> homes, string name)
    {
        foreach (var id in dragons ?? [])
        {
            if (homes.ContainsKey(id))
                Reports.Warning($"Tried to add duplicate monster to Monster.{name}: {id}");
            else
                homes.Add(id, _house.GUID);
        }
    }

    /// <summary>Once a step, however many go through it.</summary>
    private void PlayDoor(Engine.Sounds.SoundClip? sound)
    {
        // The first sound in a step wins: if one dragon leaves and another enters, only the
        // leaving is heard.
        if (!_hasSoundedThisStep)
            AudioManager.Instance.PlayAt(sound, SceneObject);
        _hasSoundedThisStep = true;
    }

    private void CreateSleepControl()
    {
        _sleepControl = Globals.CreateFromPrefab(PrefabDB.kPrefabName_DragonSleepControl);
        if (_sleepControl?.Get<Component_DragonSleepControl>() is not { } control)
            return;

        _sleepControl.SetParent(Board.InWorldUIRoot, keepPlace: false);
        _sleepControl.SetLayer(SceneObject.Layer);
        control.PositionOffset.Y = _house.m_originalHeightOffsetToTop;
        control.AttachTo(this);
    }

    private void UpdateSleepControl()
    {
        if (!_sleepControl.IsAlive())
            return;

        // Any home with a control that finds nobody in focus asks for a new choice. The focus is
        // then read again below, since it may have changed.
        if (FocusedHome is null)
            Monster.SetHomeFocus();
        _sleepControl.Active = FocusedHome == this;
    }

    protected override void OnDestroy() => _sleepControl.OrNone()?.Destroy(); // a hidden one takes no steps in which it could notice
}
