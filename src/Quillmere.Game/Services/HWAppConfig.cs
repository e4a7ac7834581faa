using Quillmere.Backend.AbTests;

namespace Quillmere.Services;

/// <summary>What the game tells the service framework when it starts it.</summary>
public sealed class HWAppConfig
{
    /// <summary>The id of the game on our servers; required.</summary>
    public string? HWAppID { get; init; }

    public Action<ABTestInstanceData>? OnABTestRegisterSuccessCallback { get; init; }

    /// <summary>Gets an error code and a text.</summary>
    public Action<int, string?>? OnABTestRegisterFailCallback { get; init; }

    /// <summary>Gets the key of the test that was left and an extra payload.</summary>
    public Action<string, string?>? OnABTestExitTestCallback { get; init; }

    public Action? OnABTestBootFlowCompletedCallback { get; init; }

    /// <summary>Erases the player's data on this device.</summary>
    public Action? OnDeleteDataFromDeviceCallback { get; init; }

    public bool Validate() => !string.IsNullOrEmpty(HWAppID);
}
