using System.Linq;
using System.Numerics;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Saves;
using Quillmere.Social;

namespace Quillmere.Benchmarks;

/// <summary>A long list of friends, and a visit to one whose camp is a late one.</summary>
internal static class Friends
{
    public static double ScrollingBytes()
    {
        var stage = LateCamp.Open();
        FriendManager.ShowFriendHub();
        stage.Run(seconds: 1);
        var hub = stage.Find<Component_View_FriendHub>()!;
        hub.FriendsTab.OnFriendsLoaded([.. Enumerable.Range(1, 200).Select(Friend)]);
        stage.Run(seconds: 1);
        return LateCamp.BytesToScroll(hub.FriendsTab.ScrollView, Vector2.UnitY);
    }

    /// <summary>From the packed text to the camp on the screen, with the saving of the one that is left.</summary>
    public static double VisitMilliseconds() => Enumerable.Range(0, 3).Min(static _ =>
    {
        var stage = LateCamp.Open();
        HWSaveLoad.SaveCamp(Game.Instance!.CurrentLevel!);
        var packed = GzipClass.Zip(Json.Write(HWSaveLoad.localManager!.LoadAllBinaryData()));
        return Timing.Fastest(() =>
        {
            Game.Instance.LoadFriendCamp(Friend(1), HWFriendCamp.Unpack(packed)!);
            while (Game.GameState != GameStateID.InFriendCamp)
                stage.Step();
            stage.Step();
        }, rounds: 1);
    });

    private static HWUserModel Friend(int number) => new()
    {
        UserId = $"{number}",
        UserName = $"friend {number}",
        ProfilePicUrl = Component_View_CampProfilePic.BuiltIn[number % 12],
        DragonPower = number,
    };
}
