/*
 * Keeps the player's saved records of live events and decides from them which announcements and
 * closing offers are still due. OnLoad takes the list from the save data and mends it,
 * SaveEventData adds or refreshes the record of a newly accepted event, and OnSave hands the list
 * back. The methods in between look a record up with GetEventSaveData, change it in place and ask
 * for a save through SavePlayer. The teaser and the promo are marked as shown when they are asked
 * for, whereas the two offers for ended events return a record that stays due until its flag is
 * set.
 */
using System.Linq;
using Quillmere.Backend.GameServers;
using Quillmere.Interface;
using Quillmere.Saves;
using static Quillmere.Progress.HWEventDefinition;

namespace Quillmere.Progress;

// What is kept of every event that the player has met, and which dialogs are therefore still due.
public static partial class HWEventManager
{
    /// <summary>Whoever has reached fewer is offered nothing at the end.</summary>
    private const int TiersForAnOffer = 4;

    public static List<SaveData_Event> userEventData => _state.Records;

    public static void OnLoad(SaveData_PlayerData data)
    {
        // No copy is made here: the records that are changed later are the very objects that the
        // load brought.
        _state.Records = data.eventsData;
        userEventData.ForEach(Mend);
    }

    public static void OnSave(SaveData_PlayerData data) => data.eventsData = userEventData;

    public static void SavePlayer() => HWSaveLoad.SaveSoon();

    public static SaveData_Event? GetEventSaveData(HWEventDefinition definition)
    {
        // An event may be kept under its level or under its ID, and the first match in the list
        // wins. An empty ID is not compared, or else it would match a record whose m_eventId is
        // empty too.
        var (id, level) = (definition.GetID(), definition.GetLevelId());
        foreach (var record in userEventData)
        {
            if (record.m_eventId == level || (id.Length > 0 && record.m_eventId == id))
                return record;
        }

        return null;
    }

    public static SaveData_Event? GetEventSaveDataForCurrentEvent() => eventDefinition is { } held ? GetEventSaveData(held) : null;

    /// <summary>The event that is held now, for a game that has not met it yet.</summary>
    public static SaveData_Event? StartCurrentEvent() => GetEventSaveDataForCurrentEvent() is not { } known ? null : new SaveData_Event
    {
        m_eventId = known.m_eventId,
        m_eventName = known.m_eventName,
        m_timeOfEventEnd = known.m_timeOfEventEnd,
        m_rewardIds = known.m_rewardIds,
        m_rewardProgressThresholds = known.m_rewardProgressThresholds,
        m_eventAtlasName = known.m_eventAtlasName,
        m_eventIconName = known.m_eventIconName,
    };

    /// <summary>An event that is held again, or for longer, keeps the player's progress.</summary>
    public static void SaveEventData(LiveEventRO record, HWEventCustomData customData, HWEventDefinition definition)
    {
        var saved = GetEventSaveData(definition);
        // A known event with the same end and its rewards in place needs no update and no save. A
        // changed end, or rewards that Mend has emptied, lets the rest run.
        if (saved is { m_rewardIds.Length: > 0 } && saved.m_timeOfEventEnd == record.EndDateTimestamp)
            return;

        // A new record gets the level name as its key. In a known one only the event's own data
        // are overwritten below; the progress and the flags for what was started or shown are left
        // alone.
        if (saved is null)
            userEventData.Add(saved = new SaveData_Event { m_eventId = customData.level_name });
        (saved.m_eventName, saved.m_timeOfEventEnd) = (definition.GetEventName(), record.EndDateTimestamp);
        // This array and the thresholds below must be equally long, or Mend empties both at the
        // next load.
        saved.m_rewardIds = definition.GetRewardsIds();
        saved.m_rewardProgressThresholds = [.. definition.rewardTiers.Select(static tier => tier.scoreThreshold)];
        (saved.m_eventAtlasName, saved.m_eventIconName) = (customData.event_atlas_name, customData.event_icon_sprite_name);
        SavePlayer();
    }

    public static bool HasEventBeenStarted(HWEventDefinition definition) => GetEventSaveData(definition) is { m_hasUserStartedEvent: true };

    /// <summary>
    /// Sets a flag on the event's record. For an event without a record nothing is set, though a
    /// save is still asked for; the same goes for the two other setters below.
    /// </summary>
    public static void AddLevelToStartedList(HWEventDefinition definition)
    {
        GetEventSaveData(definition)?.m_hasUserStartedEvent = true;
        SavePlayer();
    }

    public static bool HasEventBeenTeased(HWEventDefinition definition) => GetEventSaveData(definition) is { m_hasTeaserBeenShown: true };

    public static void SetLevelToTeaserShown(HWEventDefinition definition)
    {
        GetEventSaveData(definition)?.m_hasTeaserBeenShown = true;
        SavePlayer();
    }

    /// <summary>
    /// Whoever has entered the event needs no promo any more, so m_hasUserStartedEvent counts as
    /// shown too.
    /// </summary>
    public static bool HasEventStartPromoBeenShown(HWEventDefinition definition) =>
        GetEventSaveData(definition) is { m_hasUserStartedEvent: true } or { m_hasEventStartedBeenShown: true };

    public static void SetEventStartPromoShown(HWEventDefinition definition)
    {
        GetEventSaveData(definition)?.m_hasEventStartedBeenShown = true;
        SavePlayer();
    }

    public static bool AreAnyEventsUnderway() => GetEventUnderWay() is not null;

    /// <summary>The first event that the player has entered and that is not over.</summary>
    public static SaveData_Event? GetEventUnderWay() =>
        userEventData.Find(static record => record.m_hasUserStartedEvent && !record.IsEventOver());

    /// <summary>True only once: whoever asks has to show it.</summary>
    public static bool ShouldShowEventTeaser()
    {
        // Without a teaser texture the answer is false and nothing is marked, so the teaser can
        // still be shown once the texture is there.
        if (EventToAnnounce(EventState.Countdown) is not { teaserTexture: not null } coming || HasEventBeenTeased(coming))
            return false;

        SetLevelToTeaserShown(coming);
        return true;
    }

    /// <summary>True only once: whoever asks has to show it.</summary>
    public static bool ShouldShowEventPromo()
    {
        if (EventToAnnounce(EventState.Live) is not { } held || HasEventStartPromoBeenShown(held))
            return false;

        SetEventStartPromoShown(held);
        return true;
    }

    /// <summary>An ended event whose next reward was within reach. The dialog settles it.</summary>
    public static SaveData_Event? ShouldShowUpSellPopup() => FindEndedEvent(
        static record => record.m_hasUserSeenEventUpSellPopup,
        static record => TiersReached(record) is >= TiersForAnOffer and var reached && reached < record.m_rewardProgressThresholds!.Length,
        static record => record.m_hasUserSeenEventUpSellPopup = true);

    /// <summary>An ended event with rewards that are worth having twice. The dialog settles it.</summary>
    public static SaveData_Event? ShouldShowEventDoublePopup() => FindEndedEvent(
        static record => record.m_hasUserSeenDoubleOffer,
        static record => TiersReached(record) >= TiersForAnOffer,
        static record => record.m_hasUserSeenDoubleOffer = true);

    /// <summary>Tiers that don't fit their rewards are forgotten; the event's document brings them again.</summary>
    private static void Mend(SaveData_Event record)
    {
        record.m_eventProgress = Math.Max(record.m_eventProgress, 0);
        // Two null arrays count as fitting and stay null; one null array, unequal lengths or a
        // null among the rewards empties both. FindEndedEvent then skips the record until
        // SaveEventData has filled it again.
        if (record.m_rewardIds?.Length != record.m_rewardProgressThresholds?.Length || record.m_rewardIds?.Contains(null) == true)
            (record.m_rewardIds, record.m_rewardProgressThresholds) = ([], []);
    }

    /// <summary>
    /// Gives the current event only if it is in the asked state and may be announced now. An open
    /// popup merely postpones the announcement, since nothing has been marked yet.
    /// DoesCurrentAndActiveEventExist is false without a definition, so it has to stand before
    /// eventDefinition is used.
    /// </summary>
    private static HWEventDefinition? EventToAnnounce(EventState state) =>
        IsEventLoaded() && DoesCurrentAndActiveEventExist() && !Component_View_IsModal.AreAnyPopupsShowing()
        && eventDefinition!.GetEventState() == state ? eventDefinition : null;

    /// <summary>
    /// Counts the leading thresholds that the progress has met, so they have to rise. With 10, 20,
    /// 30, 40, 50 and a progress of 45 it is 4, enough for both offers at the end. At 50 it is 5,
    /// and the upsell falls away because no tier is left; at 35 it is 3, and neither is offered.
    /// </summary>
    private static int TiersReached(SaveData_Event record) =>
        record.m_rewardProgressThresholds?.TakeWhile(threshold => threshold <= record.m_eventProgress).Count() ?? 0;

    /// <summary>
    /// Returns the first ended record that deserves the offer and leaves it unsettled, so it comes
    /// back at later calls until its flag is set elsewhere. Ended records that don't deserve it are
    /// settled on the way and not weighed again.
    /// </summary>
    private static SaveData_Event? FindEndedEvent(
        Predicate<SaveData_Event> isSettled, Predicate<SaveData_Event> deservesOffer, Action<SaveData_Event> settle)
    {
        // Settling is for good, so no record is judged while the timer service's remote time is
        // dirty.
        if (userEventData.Count == 0 || !HasServerTime)
            return null;

        foreach (var record in userEventData)
        {
            // A record without rewards is passed over unsettled, so it can still be judged once it
            // has them again.
            if (record.m_rewardIds is not { Length: > 0 } || isSettled(record) || !record.IsEventOver())
                continue;
            if (deservesOffer(record))
                return record;

            settle(record);
            SavePlayer();
        }

        return null;
    }
}
