/*
 * Downloads another player's camp in packets, unpacks it and hands it to the game. VisitCamp notes
 * the wanted host and starts a numbered Visit, which asks for the packet count, fetches the
 * packets in order, joins them and tells the server that it has finished. Every server call goes
 * through Insist, which retries and cancels the visit by exception once it is out of date. All
 * visits share the host, the counter, the packet list and the busy flag in _state.
 */
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.Social;

/// <summary>How many packets a camp has.</summary>
public sealed record PlayerCountClass(string? Message, int Code, int PackCount);

// The download of another player's camp. Only the newest visit may finish.
public static partial class FriendManager
{
    public static bool IsBisy { get => _state.IsVisiting; private set => _state.IsVisiting = value; }

    /// <summary>Whose camp is wanted. A visit to anybody else gives up at its next step.</summary>
    public static string NameUserLoadCamp { get => _state.Host; set => _state.Host = value; }

    /// <summary>Counts the visits of this run.</summary>
    public static int indexLoadCamp => _state.Visits;

    public static List<FilePackChangedAttrib> ListGetPacksCamp => _state.Packets;

    /// <summary>
    /// Also drops a visit to a named host that is under way, since its name no longer matches.
    /// </summary>
    public static void ClearUserName() => NameUserLoadCamp = "";

    /// <param name="i_user">The host.</param>
    /// <param name="thisg">Shows the progress.</param>
    public static void VisitCamp(HWUserModel i_user, Component_View_FriendScrollItem? thisg)
    {
        NameUserLoadCamp = i_user.UserName ?? "";
        LoadCampOtherUser(i_user, thisg);
    }

    /// <summary>
    /// Doesn't note the host itself: whoever calls this directly must have set NameUserLoadCamp to
    /// the same name, or the visit is dropped at its first answer.
    /// </summary>
    public static void LoadCampOtherUser(HWUserModel i_user, Component_View_FriendScrollItem? thisg) =>
        WhenOpen(() => new Visit(i_user, thisg, ++_state.Visits).Run());

    /// <summary>Whether that visit is to be dropped.</summary>
    public static bool CheckUsernameForLoadCamp(string? userName, int index) =>
        index != indexLoadCamp || Game.InCampOther || !LoginManager.IsAvailableInternet || NameUserLoadCamp != userName;

    private sealed class Visit(HWUserModel host, Component_View_FriendScrollItem? row, int number)
    {
        private const float SecondsBeforeRetry = 0.25f;

        private int _count;

        private string Id => host.UserId ?? "";

        public async Task Run()
        {
            IsBisy = true;
            row?.OnProgress(0, 10);
            try
            {
                var camp = await Download() is { } packed ? HWFriendCamp.Unpack(packed) : null;
                // Before the notice and the last call, so the busy flag is already down while
                // those go on.
                Finish();
                if (camp is null)
                {
                    Notices.Tell("Error", "PlayerNotOpenCamp", PopupAdditionMode.REPLACE, closed: ShowFriendHub);
                    return;
                }

                // This call can still cancel the visit, in which case the unpacked camp isn't
                // loaded.
                await Insist(() => NetworkService.Player.EndGetPackCamps(Id)); // whatever it says: the camp is here
                Game.Instance?.LoadFriendCamp(host, camp);
            }
            catch (OperationCanceledException)
            {
                Finish();
                // Only a lost connection is shown as an error. For the other reasons the visit
                // ends silently, because the player has turned to something else.
                if (!LoginManager.IsAvailableInternet)
                    row?.OnErrorInProgress();
            }
            catch (InvalidDataException exception)
            {
                Reports.Warning($"The camp of {host.UserName} can't be shown: {exception.Message}");
                Finish();
                row?.OnErrorInProgress();
            }
        }

        /// <summary>None when the server has no packets, or gives none away.</summary>
        private async Task<string?> Download()
        {
            // A denial or an answer without data counts as zero packets, which Run reports as a
            // camp that isn't open.
            _count = (await Insist(() => NetworkService.Player.StartGetPackCamps<PlayerCountClass>(Id))).Data?.PackCount ?? 0;
            if (_count <= 0)
                return null;

            ListGetPacksCamp.Clear();
            // Packets are numbered from 1. Of four, the row shows 0 to 3 while they are fetched,
            // and Finish shows 4 of 4.
            for (var (next, length) = (1, 0); next <= _count; next++)
            {
                row?.OnProgress(next - 1, _count);
                var answer = await Insist(() => NetworkService.Player.GetPackUser<FilePackChangedAttrib>(Id, next, "Camp"));
                if (!answer.IsSuccess)
                    return null;
                // The limit is on the characters of all packets together and is checked before a
                // packet is kept, so a huge count from the server can't fill the memory.
                if (answer.Data is not { Data.Length: > 0 } packet || (length += packet.Data.Length) > HWFriendCamp.MostCharacters)
                    throw new InvalidDataException("A packet is empty, or there is no end to them.");
                ListGetPacksCamp.Add(packet);
            }

            return string.Concat(ListGetPacksCamp.Select(static packet => packet.Data));
        }

        /// <summary>Asks until the server has said yes or no, or the visit is dropped.</summary>
        private async Task<T> Insist<T>(Func<Task<T>> call) where T : IResponse
        {
            while (true)
            {
                var response = await call();
                // Comes before the look at the answer, so even a good answer is thrown away when
                // the visit is out of date.
                if (CheckUsernameForLoadCamp(host.UserName, number))
                    throw new OperationCanceledException();
                // Success, denial and an unknown call are final. Any other failure is tried again
                // after a pause, with no limit but the check above.
                if (response.IsSuccess || response.Error.IsDenial || response.Error.IsUnknownCall)
                    return response;
                await Errand.Pause(Wait.UnscaledSeconds(SecondsBeforeRetry));
            }
        }

        private void Finish()
        {
            // Only the newest visit lowers the flag. If visit 3 ends while 4 runs, 3 differs from
            // 4 and the flag stays; when 4 ends, the comparison is false and clears it. A second
            // Finish of the same visit does no harm.
            IsBisy &= number != indexLoadCamp;
            row?.OnProgress(_count, _count);
        }
    }

    private sealed partial class State
    {
        public readonly List<FilePackChangedAttrib> Packets = [];
        public string Host = "";
        public int Visits;
        public bool IsVisiting;
    }
}
