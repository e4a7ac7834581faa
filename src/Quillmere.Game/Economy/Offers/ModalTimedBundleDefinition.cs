using Quillmere.Interface;

namespace Quillmere.Economy;

/// <summary>A bundle's dialog as a record. The panel itself belongs to the HUD and needs none.</summary>
public sealed class ModalTimedBundleDefinition(BundleData bundleData) : ModalDialogDefinition("ModalDialog_TimedBundle")
{
    public BundleData bundleData = bundleData;
}
