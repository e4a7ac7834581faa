/*
 * Serves a content version, an asset map and one bundle over HTTP. Connect extends the game's
 * built-in map by that bundle and registers this server's address as the end point for asset
 * bundles. The routes read the map and Sent anew at each request, so a later change to either
 * shows in the next answer.
 */
using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Quillmere.Backend.AssetBundles;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Services.Contexts;

namespace Quillmere.StandIns;

/// <summary>Has an asset map that is newer than the game's, with one more bundle to download.</summary>
public sealed class ContentServer : StandIn
{
    public const string Bundle = "postcards_bundle";

    private AssetMapObject _map = new();

    /// <summary>The bundle's file as the map describes it.</summary>
    public static byte[] Packed => """{"postcard_lake":"Greetings from the lake!"}"""u8.ToArray();

    /// <summary>The file as it is sent.</summary>
    public byte[] Sent { get; set; } = Packed;

    protected internal override void Serve(WebApplication server)
    {
        server.MapGet("/content/Android/version/{app}", () => _map.version.ToString(CultureInfo.InvariantCulture));
        server.MapGet("/content/Android/{version}/assetmap_a.json", () => Json.Write(_map));
        server.MapGet("/content/Android/{version}/" + Bundle, () => Results.Bytes(Sent));
    }

    protected internal override void Connect(Stage stage)
    {
        // A built-in version 7 is served as 8. Checksum and size below come from Packed, not from
        // Sent, so other bytes in Sent give a download that contradicts the map.
        var map = AssetMap.GetAssetMapFromResources() ?? new AssetMapObject();
        map.version++;
        map.bundles.Add(new AssetMapBundle
        {
            name = Bundle,
            version = 1,
            crc = Crc32.Of(Packed),
            bytes = (ulong)Packed.Length,
            assets = ["postcard_lake"],
            deps = [LevelBundles.Prerequisite],
        });
        _map = map;
        ContextBuilder.Create().BeginContext(AssetBundleUtility.ContextName)
            .PutData(AssetBundleUtility.EndPointKey, World.Address + "/content", updateIfExists: true);
    }
}
