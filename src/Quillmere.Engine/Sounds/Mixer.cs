namespace Quillmere.Engine.Sounds;

/// <summary>Mixes what sound sources play; the window's speakers pull from it, and without a device nobody does.</summary>
public sealed class Mixer(Stage stage) : IDisposable
{
    public void Dispose() { }

    internal void Step() => _ = stage;
}
