using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>A product that players buy for real money.</summary>
[Pending]
public sealed partial class PremiumCurrencyPackDefinition;
