using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Makes its object worth as many gems as it is strong.</summary>
public sealed class Component_PremiumCurrency : Component
{
    public void Event_PremiumCurrencyHitUI() => Get<DrawnObject>()?.CollectAs(CurrencyID.Premium);
}
