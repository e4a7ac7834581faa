namespace Quillmere.Analytics.Vendors;

/// <summary>Under what names one vendor of analytics knows the game in each store. The game itself reads none of it.</summary>
public sealed class MetirxConfig
{
    public bool isActive;
    public string appID = "";
    public MatrixStoreTracker bazaar = new();
    public MatrixStoreTracker myket = new();
    public MatrixStoreTracker zarrinPal = new();
    public MatrixStoreTracker telegram = new();
}

public sealed class MatrixStoreTracker
{
    public string storeName = "";
    public string trackerToken = "";
}
