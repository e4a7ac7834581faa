namespace Quillmere.Economy;

/// <summary>So many objects of a kind.</summary>
public sealed class ItemAmountPair(string itemID = "", int count = 0)
{
    public string ItemID = itemID;
    public int Count = count;
}
