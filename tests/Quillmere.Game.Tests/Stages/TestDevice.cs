using Quillmere.Devices;

namespace Quillmere.Tests;

/// <summary>The same on every machine that runs the tests: it is online, and starts no browser.</summary>
public class TestDevice : Device
{
    public bool Online { get; set; } = true;

    public List<string> Opened { get; } = [];

    public override bool IsOnline => Online;

    public override void Open(string address) => Opened.Add(address);
}
