using System.Threading.Tasks;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>Leaves the disk to another thread, one write after the other.</summary>
public sealed class BufferAsync(GAConfig config, HTTPAdapter transport) : BufferSync(config, transport)
{
    /// <summary>Complete when all that has been asked for so far is written.</summary>
    public Task Written { get; private set; } = Task.CompletedTask;

    protected override void OnDisk(Action work) => Written = Written.ContinueWith(_ => base.OnDisk(work), TaskScheduler.Default);
}
