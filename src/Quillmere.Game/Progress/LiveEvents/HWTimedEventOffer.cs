using Quillmere.Boards;
using Quillmere.Economy;

namespace Quillmere.Progress;

/// <summary>What a live event sells once, for real money: its currency, its dragon and some coins.</summary>
public sealed class HWTimedEventOffer(HWEventDefinition definition, HWEventCustomData customData)
{
    public readonly string EventCurrencySprite = customData.event_resource_icon_sprite_name;
    public readonly MatchObjectDefinition? ResourceDefinition = OfferTexts.KindOf(definition.GetEventResourceId());
    public readonly int ResourceAmount = definition.GetEventCurrency();
    public readonly MatchObjectDefinition? DragonDefinition = OfferTexts.KindOf(definition.GetDragonId());

    /// <summary>Only shown: it is what <see cref="SoftCurrencyRewards"/> are worth.</summary>
    public readonly int GoldAmount = definition.GetSoftCurrency();

    public readonly string[] SoftCurrencyRewards = definition.GetSoftCurrencyRewards();
}
