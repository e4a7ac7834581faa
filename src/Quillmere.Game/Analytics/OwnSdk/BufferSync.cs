using System.IO;
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>Sends events one at a time, and writes all that wait after every change, one enciphered line each.</summary>
public class BufferSync : IBuffer
{
    private readonly GAConfig _config;
    private readonly HTTPAdapter _transport;
    private readonly string _path = Path.Combine(DataFolder.Path, GAnalytics.BufferFile);
    private readonly Crypter _crypter = Crypter.FromSettings();
    private readonly List<Event> _events = [];
    private bool _isSending;

    public BufferSync(GAConfig config, HTTPAdapter transport)
    {
        (_config, _transport) = (config, transport);
        GA.Logger.Info("Buffer created");
        config.SetSDKOnline();
        try
        {
            _events.AddRange(_crypter.ReadLines(_path).Select(Json.Read<Event>).OfType<Event>());
        }
        catch (Exception exception) when (Crypter.IsFileFault(exception))
        {
            GA.Logger.Info("The buffered events can't be read: " + exception.Message);
        }

        KickQueue();
    }

    public bool HasPendingEvents() => _events.Count > 0;

    public void Send(Event added)
    {
        added.Stamp(_config);
        _events.Add(added);
        Persist();
        KickQueue();
    }

    public void Persist()
    {
        var lines = _events.ConvertAll(Json.Write);
        OnDisk(() => _crypter.WriteLines(_path, lines));
    }

    public void KickQueue()
    {
        if (_isSending || _events.Count == 0)
            return;

        _isSending = true;
        var oldest = _events[0];
        _transport.Post(_config.AnalyticsEndpoint, Json.Write(oldest), () => OnSent(oldest), () => OnFailed(oldest));
    }

    public void DestroyBuffer()
    {
        _events.Clear();
        OnDisk(() => File.Delete(_path));
    }

    protected virtual void OnDisk(Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception) when (Crypter.IsFileFault(exception))
        {
            Reports.Warning("The buffered events can't be written: " + exception.Message);
        }
    }

    private void OnSent(Event sent)
    {
        _isSending = false;
        _config.SetSDKOnline();
        if (_events.Remove(sent))
            Persist();
        KickQueue();
    }

    private void OnFailed(Event unsent)
    {
        _isSending = false;
        _config.SetSDKOffline();
        unsent.p[Event.OnlineKey] = GAConfig.Offline;
    }
}
