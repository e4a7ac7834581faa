using System.Text.Json;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Features;

/// <summary>Keeps a record as JSON in the preferences. Every counted action saves, so the file is written beside the frame.</summary>
public sealed class DataService_PlayerPrefs<TRecord> : IDataService<TRecord> where TRecord : class, new()
{
    public TRecord Load(string key)
    {
        try
        {
            return Json.Read<TRecord>(Preferences.Current.GetText(key)) ?? new TRecord();
        }
        catch (JsonException exception)
        {
            Reports.Warning($"The record \"{key}\" is damaged and begins anew: {exception.Message}");
            return new TRecord();
        }
    }

    public void Save(string key, TRecord record)
    {
        Preferences.Current.SetText(key, Json.Write(record));
        Preferences.Current.SaveSoon();
    }
}
