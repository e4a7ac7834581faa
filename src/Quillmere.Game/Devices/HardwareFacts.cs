using System.Runtime.InteropServices;

namespace Quillmere.Devices;

/// <summary>The machine as reports describe it.</summary>
public sealed record HardwareFacts(string Model, string System, string ProcessorType, int Processors, long Megabytes)
{
    public static HardwareFacts OfThisMachine() => new(
        "Desktop", RuntimeInformation.OSDescription, RuntimeInformation.ProcessArchitecture.ToString(), Environment.ProcessorCount,
        GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
}

/// <summary>Its graphics card; what the window's library doesn't tell is empty or 0.</summary>
public sealed record GraphicsFacts(string Interface, string Version, int ShaderLevel, string Name = "", string Vendor = "",
    int Megabytes = 0);
