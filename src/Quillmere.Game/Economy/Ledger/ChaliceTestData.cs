namespace Quillmere.Economy;

/// <summary>
/// The numbers of energy in one variant of a test; the fields are the members of its JSON. What is missing stays as usual.
/// </summary>
public sealed class ChaliceTestData
{
    public int? chaliceCap;
    public int? startingChaliceCount;
    public int? chaliceRefreshDurationSeconds;
    public Dictionary<string, int>? chaliceCostByLevelId;
}
