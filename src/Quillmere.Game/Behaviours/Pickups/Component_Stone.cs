using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Makes its object worth as much stone as it is strong.</summary>
public sealed class Component_Stone : Component
{
    public void Event_StoneHitUI() => Get<DrawnObject>()?.CollectAs(CurrencyID.Stone, PrefabDB.kPrefabName_Currency_StoneOverflow);
}
