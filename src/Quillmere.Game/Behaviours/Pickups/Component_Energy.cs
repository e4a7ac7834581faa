using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Makes its object worth as much energy as it is strong.</summary>
public sealed class Component_Energy : Component
{
    public void Event_EnergyHitUI() => Get<DrawnObject>()?.CollectAs(CurrencyID.Energy);
}
