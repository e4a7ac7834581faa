using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The panel that sells an islet of the camp.</summary>
public sealed partial class Component_View_PremiumLand : Component
{
    [Pending]
    public void ShowForPremiumLandId(string premiumLandId, bool isGoalComplete) { }
}
