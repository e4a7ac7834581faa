/*
 * Gives tests of the online features short steps on a ScreenStage: logging in, opening the friend
 * hub, pressing its buttons and visiting camps. Join comes first, since the rest works with the
 * logged-in player. Press and OpenHub act and then call Hear, which runs the game until no request
 * is unanswered, so that the caller can check the result at once.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.Social;
using Quillmere.StandIns;

namespace Quillmere.Tests.Social;

/// <summary>The short ways among other players.</summary>
internal static class Company
{
    /// <summary>Logs in without the dialogs, with a dragon in the camp; the account is made if it isn't there.</summary>
    public static void Join(this ScreenStage stage, GameServer server, string name = "Marigold")
    {
        const string Password = "teacups";
        var account = server.AccountNamed(name) ?? server.AddAccount(name, Password);
        var login = NetworkService.Player.Login(name, Password, "", "");
        // Waits for the end of the login, not for its success; the flags below are set by hand
        // either way.
        stage.WaitUntil(() => login.IsCompleted);
        (LoginManager.UserId, LoginManager.UserName) = (account.Id, name);
        LoginManager.IsAutorized = LoginManager.IsAvailableInternet = true;
        LoginManager.Update();
        if (Game.InAHomeArea)
            DrawnObject.CreateAtPointAndSwoopToFreeCell("Dragon_Grass_2_Root", CameraManager.Position2D);
        stage.Hear(seconds: 1.5f);
        if (Game.InAHomeArea)
            HWSaveLoad.SaveCamp(Game.Instance!.CurrentLevel!); // others see the power that was saved
    }

    /// <summary>Lets time pass, and answers come.</summary>
    public static void Hear(this ScreenStage stage, float seconds = 0.7f)
    {
        var until = stage.Clock.UnscaledTime + seconds;
        // Both must hold: the time is over and no request is open. A request that stays unanswered
        // would keep this waiting. The 0.3 seconds after it let the answers take effect, so the
        // default wait is at least a second in all.
        stage.WaitUntil(() => stage.Clock.UnscaledTime > until && stage.Http.Unanswered == 0);
        stage.Run(seconds: 0.3f);
    }

    public static void Press(this ScreenStage stage, string path)
    {
        stage.Tap(path);
        stage.Hear();
    }

    public static void OpenHub(this ScreenStage stage, string? tab = null)
    {
        stage.Find<Component_View_FriendHubButton>()!.OnFriendButtonClicked();
        stage.Hear();
        if (tab is not null)
            stage.Press(tab);
    }

    public static List<Component_View_FriendScrollItem> Rows(this ScreenStage stage) =>
        stage.Find<Component_View_FriendHub>()!.SceneObject.GetAllBelow<Component_View_FriendScrollItem>();

    /// <summary>
    /// Takes the first row if a player has several, as a friend with more than one gift in the
    /// inbox does.
    /// </summary>
    public static Component_View_FriendScrollItem RowOf(this ScreenStage stage, string name) =>
        stage.Rows().Find(row => row.User.UserName == name) ?? throw new InvalidOperationException($"{name} has no row.");

    /// <summary>Taps a button in the row of a player.</summary>
    public static void Press(this ScreenStage stage, string name, string button)
    {
        stage.Tap(stage.RowOf(name).SceneObject.Find(button)!);
        stage.Hear();
    }

    public static HWCamp AwaitVisit(this ScreenStage stage)
    {
        stage.WaitUntil(static () => Game.GameState == GameStateID.InFriendCamp);
        stage.Settle();
        return stage.Find<HWCamp>()!;
    }

    public static HWCamp Visit(this ScreenStage stage, GameServer server, string name)
    {
        // The visit starts from the profile and not from a row of the hub, so the id and name are
        // filled in here. The account must exist and have a profile.
        var host = server.AccountNamed(name)!;
        (host.Profile!.UserId, host.Profile.UserName) = (host.Id, name);
        FriendManager.VisitCamp(host.Profile, thisg: null);
        return stage.AwaitVisit();
    }

    public static List<string> GiftsInOrbs(this ScreenStage stage)
    {
        // An orb without instance loot adds nothing, and equal gifts are listed as often as they
        // occur.
        var orbs = new List<LootOrb>();
        stage.FindAll(orbs);
        return [.. orbs.SelectMany(static orb => orb.Get<DrawnObject>()!.GetSaveDataObject().m_customLootData!.m_instanceLoot ?? [])
            .Select(static gift => gift.m_prefabName)];
    }
}
