using System.Linq;
using System.Threading.Tasks;
using Quillmere.Behaviours;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Online;

namespace Quillmere.Social;

/// <summary>
/// The client for all that players do with each other. Operations return at once and answer through their callbacks; before the
/// version has been checked they do nothing at all. Screens read and change the same records.
/// </summary>
public static partial class FriendManager
{
    private const int LeaderboardLength = 100;

    private static State _state = new();

    public static HWUserModel MyUserModel => _state.Me;

    /// <summary>While the hub is closed, its tabs drop the answers that still come.</summary>
    public static bool IsShowPanelFriend { get => _state.IsHubShown; set => _state.IsHubShown = value; }

    /// <summary>The player's own record, brought up to date.</summary>
    public static HWUserModel GetMyUserModel()
    {
        var me = MyUserModel;
        (me.UserId, me.UserName) = (LoginManager.UserId, LoginManager.UserName);
        (me.ProfilePicUrl, me.CampName) = (LoginManager.PictureProfile, LoginManager.CampName);
        (me.Tag, me.NimbrelId, me.BestLevelId) = ("", "", LoginManager.GetBestLevelId());
        TakeFiguresOfGame(me);
        return me;
    }

    /// <summary>Takes picture and camp name from the server's profile; the figures stay those of the game.</summary>
    public static HWUserModel SetMyUserModel(HWUserModel myModel)
    {
        var me = MyUserModel;
        (me.ProfilePicUrl, me.CampName) = (myModel.ProfilePicUrl, myModel.CampName);
        TakeFiguresOfGame(me);
        (LoginManager.PictureProfile, LoginManager.CampName) = (me.ProfilePicUrl ?? "", me.CampName ?? "");
        return me;
    }

    public static HWUserModel.Player GetMyUserModelPlayer()
    {
        var player = _state.Player;
        player.TakeProfileOf(MyUserModel);
        (player.RewardsClaimed, player.InvitesSent) = (RewardsClaimed, InvitesSent);
        return player;
    }

    public static HWUserModelServery ConverClassToServer(HWUserModel g) => new(g);

    public static void GetFriendLists(Action<List<HWUserModel>> succes, Action fail) =>
        AskForList(static () => NetworkService.Player.GetFriendList<HWUserModel?[]>(), succes, fail);

    /// <summary>An empty name asks for suggestions.</summary>
    public static void SearchPlayer(int countFriend, string UserName, Action<List<HWUserModel>> i_findFriendList, Action ShowErrorMessage)
    {
        AskForList<HWUserModel>(() => NetworkService.Player.SearchPlayer<HWUserModel?[]>(countFriend, UserName), Found, ShowErrorMessage);

        void Found(List<HWUserModel> players)
        {
            if (!Game.InCampOther)
                i_findFriendList(players);
        }
    }

    public static void Leaderboard(long Score, Action<HWUserModel[]> Succes, Action ActiveError) => AskForList<HWUserModel>(
        () => NetworkService.Leaderboard.GetTopPlayers<HWUserModel?[]>(Score, page: 1, LeaderboardLength),
        players => Succes(Ranked(players)), ActiveError);

    public static void LeaderboardFriend(long Score, Action<HWUserModel[]> Succes, Action ActiveError) => AskForList<HWUserModel>(
        () => NetworkService.Leaderboard.GetTopFriends<HWUserModel?[]>(Score, page: 1, LeaderboardLength),
        friends => Succes(Ranked([GetMyUserModel(), .. friends])), ActiveError);

    /// <summary>The highest score comes first.</summary>
    public static int friendSortByScore(HWUserModel x, HWUserModel y) => y.Score.CompareTo(x.Score);

    public static void ShowFriendHub() => ShowFriendHub(PopupAdditionMode.REPLACE);

    public static void ShowGenericError() => ShowError(header: "", LoginManager.IsAvailable);

    internal static void ShowFriendHub(PopupAdditionMode mode) =>
        PopupManager.Show(ModalDialogDefinition.Create("FriendHub").SetPersist(true).SetExternalTapClose(false), mode);

    /// <summary>Says that something went wrong, or that the connection did.</summary>
    internal static void ShowError(string header, bool isConnected, PopupAdditionMode mode = PopupAdditionMode.STACK)
    {
        var body = ScriptLocalization.Get(isConnected ? "Script/Friend_Generic_Error" : "Dialogs/Friends_Connection_Error");
        PopupManager.Show(ModalGeneric1ButtonDefinition.Presets.Simple1Button(header, body), mode);
    }

    /// <summary>The server knows the name in lower case, the account as it was typed.</summary>
    internal static bool IsMe(HWUserModel? user) => LoginManager.UserName.Equals(user?.UserName, StringComparison.OrdinalIgnoreCase);

    internal static void Reset() => _state = new();

    private static void TakeFiguresOfGame(HWUserModel me)
    {
        (me.DragonPower, me.DragonsDiscovered) = (LevelDataManager.GetTotalDragonPowerInAllCamps(), Monster.GetTotalDragonsDiscovered());
        (me.Score, me.StarCount, me.Disabled) = (LoginManager.GetCampScore(), LevelDataManager.TotalStarsEarned, false);
    }

    private static HWUserModel[] Ranked(List<HWUserModel> players) => [.. players.Order(Comparer<HWUserModel>.Create(friendSortByScore))];

    private static void WhenOpen(Func<Task> operation)
    {
        if (VersionManager.IsVersionChecked)
            Errand.Start(operation());
    }

    private static void Ask(Func<Task<IResponse>> call, Action? succes = null, Action? fail = null) =>
        WhenOpen(() => Tell(call(), succes, fail));

    private static async Task Tell(Task<IResponse> call, Action? succes, Action? fail) =>
        ((await call).IsSuccess ? succes : fail)?.Invoke();

    /// <summary>Holes in the server's list are left out, and so is what no screen could show.</summary>
    private static void AskForList<T>(Func<Task<IResponse<T?[]>>> call, Action<List<T>> succes, Action? fail) where T : class =>
        WhenOpen(async () =>
        {
            const int Longest = 500;
            var response = await call();
            if (response.IsSuccess)
                succes([.. (response.Data ?? []).OfType<T>().Take(Longest)]);
            else
                fail?.Invoke();
        });

    /// <summary>The player's record as it is sent: its flags are numbers.</summary>
    public sealed class HWUserModelServery(HWUserModel user)
    {
        public string? UserId = user.UserId;
        public string? Tag = user.Tag;
        public string? UserName = user.UserName;
        public string? CampName = user.CampName;
        public string? NimbrelId = user.NimbrelId;
        public string? ProfilePicUrl = user.ProfilePicUrl;
        public int DragonPower = user.DragonPower;
        public int DragonsDiscovered = user.DragonsDiscovered;
        public int Score = user.Score;
        public int StarCount = user.StarCount;
        public string? BestLevelId = user.BestLevelId;
        public int Disabled = user.Disabled ? 1 : 0;
        public int Block = user.Block ? 1 : 0;
        public int Hide = user.Hide ? 1 : 0;
    }

    /// <summary>Lasts for the run, also over a log-out.</summary>
    private sealed partial class State
    {
        public readonly HWUserModel Me = new();
        public readonly HWUserModel.Player Player = new();
        public bool IsHubShown;
        public int SecondsBetweenGifts = 86400;
    }
}
