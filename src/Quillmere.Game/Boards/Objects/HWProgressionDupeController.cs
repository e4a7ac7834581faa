/*
 * Rolls for a duplicate, sets out a glass case that holds the kind's name as loot, and times the
 * offer. CreateCase makes the case; OnProgressionDupeCaseCreation then finds or starts its timer,
 * whose listener refreshes the countdown bar and destroys the case on expiry. The id from
 * GetDupeId links the case, its timer, its database entry and its purchase record, so it has to
 * stay the same for as long as the case is there. For a bought case,
 * OnProgressionDupeCasePurchasedCreation sets up the cracked glass, and AwardDupe later swaps the
 * case for its loot.
 */
using System.Numerics;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.DevTools;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Particles;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Services;

namespace Quillmere.Boards;

/// <summary>Offers a second one of what a merge has made: it stands in a glass case until the player buys it or the time is up.</summary>
public sealed class HWProgressionDupeController : Singleton<HWProgressionDupeController>
{
    // What became of a case; kept under its id.
    private const int Started = 1;
    private const int Expired = 3;

    private static ITimerService Timers => HWServices.GetTimerService();

    /// <summary>
    /// Each call rolls anew, so ask once for each new object. Event areas have their own chance.
    /// </summary>
    public static bool ShouldDupe(DrawnObject mainNewObject) =>
        mainNewObject.Definition.HasDupeChance(Game.InAnEventArea)
            && Globals.Chance(mainNewObject.Definition.GetDupeChance(Game.InAnEventArea));

    /// <summary>The kind of thing in a case.</summary>
    public static string? GetLoot(DrawnObject obj)
    {
        // Only the first entry counts. A missing or empty bundle is reported and gives null, which
        // callers have to handle.
        if (obj.m_customLootBundle?.PrefabLoot is [var kind, ..])
            return kind;

        ErrorSink.Report("Tried to obtain prefab from loot bundle but it was empty.");
        return null;
    }

    public static void AttachProgressMeterTimer(DrawnObject obj, TimerData? timerData)
    {
        obj.AttachProgressBar(PrefabDB.kPrefabName_BundleTimeDownMeter_Dupe, searchForLabelToUpdate: false, verticalOffset: 0, obj.Root);
        Instance.UpdateObjectTimerBar(obj, timerData); // or it would be blank until the timer's next tick
    }

    /// <summary>
    /// A bought case for a kind 2 wide and 1 high ends in "_Purchased_2x1", one not yet bought in
    /// "_2x1". Each size of kind that can be duplicated therefore needs both prefabs.
    /// </summary>
    public string GetPrefabForWidthAndHeight(MatchObjectDefinition definition, bool purchased) =>
        $"{PrefabDB.kPrefabName_ProgressionDupeCase}_{(purchased ? "Purchased_" : "")}{definition.WidthInTiles}x{definition.HeightInTiles}";

    /// <summary>Names the case's timer, and the case among those that were bought.</summary>
    public string GetDupeId(DrawnObject drawnObject) => drawnObject.Definition.PrefabName + drawnObject.m_guidString;

    /// <summary>By chance, and if there is room.</summary>
    public void CreateCase(DrawnObject mainNewObject)
    {
        var kind = mainNewObject.Definition;
        // The test switch skips the roll, but not the check for room.
        if ((ConsoleCommands.TEST_ALWAYS_PROGRESSION_DUPE || ShouldDupe(mainNewObject)) && !Board.Instance.BoardTooFullFor(kind))
        {
            // The kind's name goes along as custom loot, from which GetLoot later tells what the
            // case holds.
            DrawnObject.CreateAndSwoopAndSetCustomLootBundle(GetPrefabForWidthAndHeight(kind, purchased: false),
                Globals.Vec2(mainNewObject.DrawnObjectPosition), kind.PrefabName, particlesPrefab: null, shakeCameraVerticalImpact: false,
                particleZPush: 0);
        }
    }

    /// <summary>A case is there, new or from a save.</summary>
    public void OnProgressionDupeCaseCreation(DrawnObject obj)
    {
        AudioManager.Instance.Play(AudioManager.Instance.SFX_DupeAppears);
        var id = GetDupeId(obj);
        switch (Timers.GetTimer(id))
        {
            case null:
                StartTimer(obj);
                break;
            // A listener holds on to the object that it was made for. Replacing it ties the
            // running timer to this object and avoids a second listener under the same id.
            case { Status: EnumTimerStatus.STARTED }:
                RemoveListener(obj);
                AddListener(obj);
                break;
            // The time ran out and nobody bought it, so the case goes before it gets a picture or
            // a bar.
            case { Status: EnumTimerStatus.EXPIRED } timer when !ShopSaveManager.HasPurchasedProgressionDupe(id):
                DestroyDupeCase(obj, id, timer);
                return;
            // An expired timer on a bought case ends up here, as does any other status: no picture
            // and no countdown.
            default:
                return;
        }

        CreateDupeIcon(obj);
        // Looked up again, because StartTimer may only just have added it.
        AttachProgressMeterTimer(obj, Timers.GetTimer(id));
    }

    /// <summary>It has cracked, and waits for the player to break it.</summary>
    public void OnProgressionDupeCasePurchasedCreation(DrawnObject obj)
    {
        if (obj.Get<ProgressionDupe>()?.cracks.SceneObject is { } cracks)
            cracks.LocalPosition = cracks.LocalPosition with { Z = 0 };
        obj.DetachProgressBar();
        CreateDupeIcon(obj);
        obj.ShowConfirmationPopup();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_DupeGlassCracks_1);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_DupeGlassCracks_2);
    }

    public void StartTimer(DrawnObject drawnObject)
    {
        var id = GetDupeId(drawnObject);
        var seconds = Game.InAHomeArea
            ? EmberfoldAppConfig.PROGRESSION_HOME_DUPE_DURATION
            : EmberfoldAppConfig.PROGRESSION_EVENT_DUPE_DURATION;
        HWServices.GetDB().SetInt(id, Started, flush: false);
        // The timer has to exist before AddListener, which looks it up at once to fill the bar.
        Timers.AddTimer(new TimerData(id, Clock.Current.UtcNow, seconds, remoteSyncFlag: false), start: true);
        AddListener(drawnObject);
    }

    public void StopTimer(string timerId)
    {
        if (timerId.Length > 0)
            Timers.StopTimer(timerId);
    }

    public void AddListener(DrawnObject obj)
    {
        var id = GetDupeId(obj);
        UpdateObjectTimerBar(obj, Timers.GetTimer(id));
        Timers.AddListener(id, (_, _, _, _) =>
        {
            // The case or its timer may be gone by the time this is called. The timer is looked up
            // on each call, so the bar gets current values.
            if (!obj.IsAlive() || Timers.GetTimer(id) is not { } timer)
                return;

            UpdateObjectTimerBar(obj, timer);
            if (timer.Status == EnumTimerStatus.EXPIRED)
                DestroyDupeCase(obj, id, timer);
        });
    }

    public void RemoveListener(DrawnObject obj) => Timers.RemoveListener(GetDupeId(obj));

    public void UpdateObjectTimerBar(DrawnObject obj, TimerData? timerData)
    {
        // Does nothing while the case has no bar, as when StartTimer runs for a new case. Without
        // a timer both values become 0.
        if (obj.GetProgressBar()?.ProgressBar.OrNone()?.FindBelow<ProgressMeter_TimeDown>(includeInactive: true) is { } countdown)
            (countdown.m_duration, countdown.m_secondsLeft) = ((float)(timerData?.Duration ?? 0), (float)(timerData?.RemainingTime ?? 0));
    }

    public void DestroyDupeCase(DrawnObject obj, string id, TimerData? timerData)
    {
        if (!obj.IsAlive())
            return;

        // Comes before the destruction, since it needs the position and depth of the case.
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_EarthImpact,
            obj.SceneObject.Position with { Z = obj.GetProperZDepth() - 0.5f });
        obj.DestroyDrawnObject();
        HWServices.GetDB().SetInt(id, Expired, flush: false);
        StopTimer(id);
    }

    /// <summary>Puts a picture of the thing behind the glass.</summary>
    public void CreateDupeIcon(DrawnObject jar)
    {
        const float ShareOfHeight = 0.85f;
        const float WayToFloor = 0.75f;
        // Gives up without a picture if the loot is empty, or if the created object is missing or
        // lacks a root or renderer.
        if (GetLoot(jar) is not { } kind || DrawnObject.Create(kind) is not { Root: { } root, Renderer: { } picture } item)
            return;

        item.InitAsDrawOnly();
        root.SetParent(jar.SceneObject, keepPlace: false); // first, so that both grow alike while the case still pops up
        root.LocalPosition = new Vector3(kind == "Hero_DragonSkull" ? 0.35f : 0, 0, 0.01f);
        var glass = jar.Renderer!.Bounds;
        var room = glass.Size.Y * ShareOfHeight;
        // Only a picture that is too high shrinks, but by its longer side. With a glass 2 high the
        // room is 1.7: a picture 3 wide and 2 high is scaled by 1.7 / 3 to about 1.7 by 1.13,
        // while one 3 wide and 1 high stays as it is.
        if (picture.Bounds.Size is var size && size.Y > room)
            root.LocalScale *= new Vector3(new Vector2(room / Math.Max(size.X, size.Y)), 1);
        // The bounds are read again here, after the scaling. The picture covers three quarters of
        // the way to the floor of the glass: with its lower edge at 1.0 and the floor at 0.2 it
        // moves down 0.6, to 0.4.
        root.Position -= Vector3.UnitY * (picture.Bounds.Min.Y - glass.Min.Y) * WayToFloor;
        foreach (var area in root.GetAllBelow<Area>(includeInactive: true))
            area.Enabled = false;
    }

    public void CustomCall_ProgressionDupeDialogOpen(DrawnObject drawnObject)
    {
        Reports.Info($">>>>>>>>>>>>>>>>>>>>>>>>>>>>>>> CustomCall_ProgressionDupeDialogOpen : {drawnObject.Definition.PrefabName} -- "
            + $"{drawnObject.HasCustomLoot}");
        var id = GetDupeId(drawnObject);
        // A case without any timer fails this test too, so the offer opens only while time is
        // still running or the timer at least hasn't expired.
        if (!ShopSaveManager.HasPurchasedProgressionDupe(id) && Timers.GetTimer(id) is { Status: not EnumTimerStatus.EXPIRED }
            && GetLoot(drawnObject) is { } kind)
            InLevel_UIEventHandler.Instance.ShowProgressionDupeOffer(drawnObject, kind);
    }

    /// <summary>
    /// Has to run as a routine, because the award waits 1.75 seconds in all between its steps.
    /// </summary>
    public void CustomCall_ProgressionDupePurchasedTap(DrawnObject obj) => StartRoutine(AwardDupe(obj));

    /// <summary>The glass bursts and leaves what was in it. Who leaves meanwhile finds the case whole again.</summary>
    public IEnumerator<Wait> AwardDupe(DrawnObject obj)
    {
        const float SecondsOfShards = 3;
        // Kept to notice after each wait whether the player has moved to another level.
        var level = DrawnObject.CurrentLevel;
        var parts = obj.Get<ProgressionDupe>()!;
        parts.explosionParent.LocalScale = Vector3.One;
        foreach (var particles in obj.SceneObject.GetAllBelow<ParticleSystem>())
        {
            particles.SceneObject.LocalScale = Vector3.One;
            particles.Play();
        }

        yield return Wait.Seconds(0.8f);
        if (IsGone())
            yield break;

        AudioManager.Instance.Play(AudioManager.Instance.SFX_DupeGlassShatters);
        yield return Wait.Seconds(0.2f);
        if (IsGone())
            yield break;

        // Taken off the case, or the shards would vanish with it 0.75 seconds later. Each effect
        // is destroyed after 3 seconds if it still exists.
        foreach (var effect in obj.SceneObject.GetAllBelow<ParticleSystem>().ConvertAll(static particles => particles.SceneObject))
        {
            effect.SetParent(null);
            effect.LocalScale = Vector3.One;
            Globals.Instance.WaitThenDo(SecondsOfShards, () => effect.OrNone()?.Destroy());
        }

        // Only the glass and its cracks are hidden, so the picture stays in view until the real
        // object replaces the case.
        parts.glass.Enabled = parts.cracks.Enabled = false;
        yield return Wait.Seconds(0.75f);
        // The case is used up only at this step; leaving at one of the earlier checks keeps it and
        // its loot.
        if (!IsGone() && GetLoot(obj) is { } name && MatchObjectDefinition.Definitions[name] is { } kind)
            Flasher.FlashWhite(obj.DestroyAndReplaceWith(kind, wasConstructed: false));

        // Has to be asked after every wait, since the level may have changed or the case been
        // destroyed in the meantime.
        bool IsGone() => DrawnObject.CurrentLevel != level || !obj.IsAlive() || obj.m_destroyedProperly;
    }
}
