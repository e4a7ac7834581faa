using Quillmere.Boards;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>The dialogs of the live event that the map, the camp and the event's level have in common.</summary>
public static class EventDialogs
{
    public static ModalDialogDefinition Teaser() => new ModalDialogDefinition("ModalEventEntry").SetExternalTapClose(false);

    /// <summary>The rewards, and the way into the event's level.</summary>
    public static ModalDialogDefinition Overview() => new ModalDialogDefinition("ModalDialog_LiveEvent").SetExternalTapClose(false);

    /// <summary>The overview, for a player who is not in the level yet.</summary>
    public static ModalDialogDefinition Invitation()
    {
        Game.TriggeredEventEntryPopup = true;
        return Overview();
    }

    /// <summary>The teaser or the invitation, each only once for an event; else none.</summary>
    public static ModalDialogDefinition? TakeAnnouncement() =>
        HWEventManager.ShouldShowEventTeaser() ? Teaser() : HWEventManager.ShouldShowEventPromo() ? Invitation() : null;

    /// <summary>What a tap on the event's button opens.</summary>
    public static void ShowState()
    {
        if (HWEventManager.eventDefinition is not { } held)
            return;

        var dialog = held.GetEventState() switch
        {
            HWEventDefinition.EventState.Countdown => Teaser(),
            HWEventDefinition.EventState.Live => Invitation(),
            _ => OverNotice(held, closed: null),
        };
        PopupManager.Show(dialog, PopupAdditionMode.STACK);
    }

    public static ModalDialogDefinition OverNotice(HWEventDefinition held, Action? closed) =>
        Notice(held, ScriptLocalization.Get("Script/Event_Event_Over_Popup_Desc"), closed);

    public static ModalDialogDefinition OfflineNotice(HWEventDefinition held) =>
        Notice(held, ScriptLocalization.Get("Script/Event_Offline_Popup_Desc"), closed: null);

    /// <summary>Tells of a reward that has been given.</summary>
    public static void ShowReward(MatchObjectDefinition reward, Action? closed) => PopupManager.Show(
        ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            ScriptLocalization.Get("Script/Event_Reward_Title"),
            ScriptLocalization.Format("Script/Event_Reward_Description", 1, reward.Name), ScriptLocalization.Get("Script/Button_Okay"),
            obscureScreen: true, reward, showSpinningRaysForFocalObject: true, closed, confirmCallback: null),
        PopupAdditionMode.STACK);

    public static string TitleOf(HWEventDefinition held) => ScriptLocalization.Fill("Script/Event_Title", held.EventName);

    private static ModalGeneric1ButtonDefinition Notice(HWEventDefinition held, string text, Action? closed) =>
        ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            TitleOf(held), text, ScriptLocalization.Get("Script/Button_Okay"), obscureScreen: true, closed, confirmCallback: null);
}
