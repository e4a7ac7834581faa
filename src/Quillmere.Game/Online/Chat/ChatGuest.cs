using Quillmere.Engine;

namespace Quillmere.Online;

/// <summary>Enters whoever has no account under a made-up name: the realtime server only talks with players, and no game runs here.</summary>
public sealed class ChatGuest : Component
{
    protected override void OnStart()
    {
        if (!NetworkService.Player.IsAutorized && NetworkService.HasServer)
            Errand.Start(NetworkService.Player.Register($"guest{Chance.Current.Range(1000, 10_000)}", $"{Guid.NewGuid():N}", tell: "", email: ""));
    }
}
