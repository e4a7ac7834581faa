namespace Quillmere.Economy;

/// <summary>What an object holds.</summary>
public sealed partial class LootBundle;
