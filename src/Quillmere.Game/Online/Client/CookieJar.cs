using System.Linq;
using System.Net;
using System.Text.Json;
using Quillmere.Engine.Storage;

namespace Quillmere.Online;

/// <summary>
/// Most operations don't say who asks: the server knows it by the cookie that it set at log-in. This keeps it between runs.
/// </summary>
internal sealed class CookieJar
{
    private const string Key = "NETWORKUSER_COOKIES";

    public CookieContainer Container { get; private set; } = Load();

    public void Save()
    {
        Kept[] all = [.. Container.GetAllCookies().Select(static c => new Kept(c.Name, c.Value, c.Path, c.Domain, c.Secure, c.Expires))];
        Preferences.Current.SetText(Key, Json.Write(all));
        Preferences.Current.Save();
    }

    /// <summary>Answers that are still on their way fill the old container.</summary>
    public void Clear()
    {
        Container = new CookieContainer();
        Preferences.Current.Delete(Key);
    }

    private static CookieContainer Load()
    {
        var container = new CookieContainer();
        try
        {
            foreach (var kept in Json.Read<Kept[]>(Preferences.Current.GetText(Key)) ?? [])
                container.Add(new Cookie(kept.Name, kept.Value, kept.Path, kept.Domain) { Secure = kept.Secure, Expires = kept.Expires });
        }
        catch (Exception exception) when (exception is JsonException or CookieException or ArgumentException)
        {
            NetworkLogger.LogWarning("The stored cookies can't be read.");
        }

        return container;
    }

    private sealed record Kept(string Name, string Value, string Path, string Domain, bool Secure, DateTime Expires);
}
