using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Makes its object worth as many coins as it is strong.</summary>
public sealed class Component_MagicEmblem : Component
{
    public void Event_EmblemHitUI() => Get<DrawnObject>()?.CollectAs(CurrencyID.Emblems, PrefabDB.kPrefabName_Currency_CoinsOverflow);
}
