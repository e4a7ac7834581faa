using Quillmere.Engine;

namespace Quillmere.Backend.Crm;

/// <summary>The dialog in which the player types a gift code.</summary>
public sealed partial class Modal_CRMCodeRedeemPopup : Component
{
    [Pending]
    public void Show() { }
}
