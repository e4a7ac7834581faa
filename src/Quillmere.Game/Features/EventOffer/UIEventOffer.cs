using System.Numerics;
using System.Text.Json;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Market;
using Quillmere.Progress;

namespace Quillmere.Features.EventOffer;

/// <summary>Shows the button of the event's offer until it is bought, and brings each of its things to where it belongs.</summary>
public sealed class UIEventOffer : Component
{
    internal const string BoughtKey = "BoughtOfferId";
    internal const string WaitingKey = "EventRewardName";
    internal const string OrderedKey = "OrderedOfferId";

    public SceneObject buttonObject = null!;
    public Countdown timer = null!;
    public Component_View_DrawnObjectIcon iconImage = null!;

    private EventOfferData? _eventOfferData;
    private HWEventDefinition? _eventDefinition;
    private bool _isActive;

    /// <summary>The level of the event in which it was bought last.</summary>
    public static string? BoughtOfferId
    {
        get => Preferences.Current.GetText(BoughtKey);
        set => Preferences.Current.SetText(BoughtKey, value);
    }

    /// <summary>What was bought elsewhere and waits for the event's level.</summary>
    public static Reward? EventReward
    {
        get
        {
            try
            {
                return Json.Read<Reward>(Preferences.Current.GetText(WaitingKey)) is { PrefabName: not null } reward ? reward : null;
            }
            catch (JsonException exception)
            {
                Reports.Warning($"The record \"{WaitingKey}\" is damaged: {exception.Message}");
                return null;
            }
        }

        set => Preferences.Current.SetText(WaitingKey, Json.Write(value));
    }

    protected override void OnCreate()
    {
        buttonObject.Active = false;
        _eventOfferData = FeatureData.Load<EventOfferData>(nameof(EventOfferData));
        _isActive = _eventOfferData is { isActive: true, purchaseEventOfferID: ShopsManager.EventOffer }
            && (Billing.HasStore || Edition.IsInEditor);
    }

    protected override void OnStart()
    {
        if (EventReward is not null)
            StartRoutine(Deliver());
    }

    protected override void OnStep() => Initialize();

    public void Initialize()
    {
        if (!HWEventManager.IsEventLoaded() || HWEventManager.eventDefinition is not { } liveEvent)
            return;

        buttonObject.Active = _isActive && liveEvent.GetEventState() == HWEventDefinition.EventState.Live
            && BoughtOfferId != liveEvent.GetLevelId() && (Game.InAHomeArea || Game.InAnEventArea);
        if (!buttonObject.Active || liveEvent == _eventDefinition)
            return;

        _eventDefinition = liveEvent;
        timer.RunTo(Stage.Clock.LocalNow + liveEvent.GetTimeUntilEventEnds());
        if (liveEvent.GetCurrenciesPrefabName() is [var smallest, ..])
            iconImage.Show(smallest);
    }

    public void OpenOfferPopup()
    {
        if (_eventDefinition is null)
            Reports.Info("No event definition");
        else
            FeaturePopup.Show<EventOfferPopup>(PopupType.EventOffer)?.Initialize(_eventOfferData!, this);
    }

    /// <summary>Before the store is asked: its answer may come in another run of the game, or after the event.</summary>
    public void NoteOrder()
    {
        Preferences.Current.SetText(OrderedKey, _eventDefinition!.GetLevelId());
        Preferences.Current.Save();
    }

    /// <summary>A payment may take its time: by now the player can be anywhere, and this button gone.</summary>
    public void GetRewards() => Grant(this.IsAlive() ? SceneObject.Position : null);

    /// <summary>Hands out the offer that was ordered last; false when the game has none.</summary>
    /// <param name="from">Where the orbs set out.</param>
    public static bool Grant(Vector3? from = null)
    {
        if (FeatureData.Load<EventOfferData>(nameof(EventOfferData)) is not { } offer)
            return false;

        BoughtOfferId = Preferences.Current.GetText(OrderedKey);
        foreach (var reward in offer.Rewards)
        {
            switch (reward.Type)
            {
                case RewardType.Camp when Game.InAHomeArea:
                case RewardType.Event when Game.InAnEventArea:
                    FeatureRewards.Drop(reward.PrefabName, reward.Amount, from);
                    break;
                case RewardType.Camp:
                    FeatureRewards.SendHome(reward.PrefabName, reward.Amount);
                    break;
                case RewardType.Event:
                    // That of an earlier event may still wait, and was paid for too.
                    var waiting = EventReward is { } earlier && earlier.PrefabName == reward.PrefabName ? earlier.Amount : 0;
                    EventReward = reward with { Amount = reward.Amount + waiting };
                    break;
            }
        }

        Preferences.Current.Save();
        return true;
    }

    private IEnumerator<Wait> Deliver()
    {
        yield return Wait.Until(static () => ShopsManager.HasPlayerArrived);
        if (!Game.InAnEventArea || EventReward is not { } waiting)
            yield break;

        FeatureRewards.Drop(waiting.PrefabName, waiting.Amount, from: SceneObject.Position);
        EventReward = null;
        Preferences.Current.SaveSoon();
    }
}
