using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Online;

namespace Quillmere.Saves;

// One packet at a time, the camp first. A packet that fails is tried again each second.
public sealed partial class FilePacketManager
{
    private const int MostRetries = 20;

    /// <summary>The server's refusal of packets that would overwrite what another device has uploaded.</summary>
    private const int NewerSave = 409;

    /// <summary>More than any save has: a server that says so is not believed.</summary>
    private const int MostPackets = 20_000;

    /// <summary>Sends the packets that differ from the cloud save of that time; returns at once.</summary>
    /// <param name="dragonPower">Of all camps.</param>
    /// <param name="starCampCount">All stars earned.</param>
    /// <param name="username">Who has to be logged in until the end.</param>
    /// <param name="lastUpdate">The time of that cloud save.</param>
    /// <param name="uploads">See <see cref="FilePackSender"/>.</param>
    public void SendPackets(
        int dragonPower, int starCampCount, string username, long lastUpdate = 0, IReadOnlyList<string>? uploads = null) =>
        Errand.Start(Send(new Upload(++_state.NewestUpload, username, dragonPower, starCampCount, uploads) { LastUpdate = lastUpdate }));

    /// <summary>Fetches so many packets of each text; returns at once.</summary>
    public void GetPackets(int countCamp, int count, string username) =>
        Errand.Start(Fetch(new Download(++_state.NewestDownload, username, (float)countCamp + count), countCamp, count));

    private static bool IsLoggedIn(string username) => LoginManager.IsAutorized && LoginManager.UserName == username;

    private static async Task<bool> SendText(PacketText text, string label, Upload upload, bool isLastText)
    {
        FilePackChangedAttrib[] changed = [.. text.Changed];
        for (var (i, failures, count) = (0, 0, text.New.Count); i < changed.Length;)
        {
            var data = changed[i].Data ?? "";
            var receipt = await NetworkService.Player.SendPack<FilePackChangedAttribReceived>(new FilePackSender(
                LoginManager.UserId, changed[i].PackNumber + 1, IsLastData: i == changed.Length - 1, FirstPack: i == 0,
                upload.DragonPower, upload.Stars, count, data, text.Type, upload.LastUpdate,
                EndsUpload: isLastText && i == changed.Length - 1, upload.Ids));
            if (!upload.IsCurrent || (IsCrashed && text.Type == CampType))
                return false;
            if (receipt.Error is { Code: NewerSave })
            {
                LoginManager.NoticeNewerSave();
                return false;
            }

            if (receipt.Data?.PackSize == data.Length)
            {
                (i, failures, upload.LastUpdate) = (i + 1, 0, receipt.Data.LastUpdate);
                OnProgressSendPack?.Invoke(++upload.Done, upload.Total, $"{label}{i}");
                continue;
            }

            await PauseBeforeRetry();
            if (!upload.IsCurrent)
                return false;

            if (++failures > MostRetries)
            {
                _state.HasUploadGivenUp = true;
                return false;
            }
        }

        return true;
    }

    /// <summary>A second, counted in frames: the game's time stands still while the player leaves.</summary>
    private static Task PauseBeforeRetry()
    {
        var frames = 60;
        return Errand.Pause(Wait.Until(() => --frames < 0));
    }

    private static async Task<bool> FetchText(PacketText text, int count, Download download)
    {
        text.Received.Clear();
        for (var failures = 0; text.Received.Count < count;)
        {
            var number = text.Received.Count + 1;
            var answer = await NetworkService.Player.GetPack<FilePackChangedAttrib>(LoginManager.UserId, number, text.Type);
            if (!download.IsCurrent)
                return false;

            if (answer.Data is { Data.Length: > 0 } packet)
            {
                (failures, download.Characters) = (0, download.Characters + packet.Data.Length);
                if (count > MostPackets || download.Characters > GzipClass.MostBytes)
                    return false;

                text.Received.Add(packet);
                OnProgressGetPack?.Invoke(++download.Done, download.Total, $"Pack_{text.Type}_{number}");
                continue;
            }

            if (++failures > MostRetries)
            {
                IsCrashed = true;
                return false;
            }

            await Errand.Pause(Wait.Seconds(1));
        }

        return download.IsCurrent;
    }

    private async Task Send(Upload upload)
    {
        (LoginManager.hideButtonLogOut, upload.Total) = (true, _camp.Changed.Count + _game.Changed.Count);
        _state.HasUploadGivenUp = false;
        var (state, isDone) = (_state, false);
        try
        {
            // Until the end nobody knows what the server holds; after a break everything has to go again.
            _camp.ForgetSent(upload.UserName);
            _game.ForgetSent(upload.UserName);
            OnProgressSendPack?.Invoke(0, upload.Total, "Pack_Camp_0");
            isDone = await SendText(_camp, "Pack_Camp_", upload, isLastText: _game.Changed.Count == 0)
                && await SendText(_game, "Pack_level_", upload, isLastText: true) && upload.IsCurrent;
        }
        finally
        {
            if (!isDone && state == _state && upload.Number == state.NewestUpload)
            {
                LoginManager.IsBusySetPacks = LoginManager.hideButtonLogOut = false;
                OnErrorSendAllPacks?.Invoke();
            }
        }

        if (isDone)
            OnSendAllPacks?.Invoke(upload.LastUpdate);
    }

    private async Task Fetch(Download download, int countCamp, int count)
    {
        (LoginManager.hideButtonLogOut, IsCrashed, _state.HasUploadGivenUp) = (true, false, false);
        var state = _state;
        try
        {
            OnProgressGetPack?.Invoke(1, download.Total, "Pack_Camp_0");
            var isDone = await FetchText(_camp, countCamp, download) && await FetchText(_game, count, download);
            (isDone ? OnGetAllPacks : OnErrorGetAllPacks)?.Invoke();
        }
        finally
        {
            // When the game has ended instead, the flag makes the next run download again.
            if (state == _state && download.Number == state.NewestDownload && !NetworkService.Ended.IsCancellationRequested)
                LoginManager.hideButtonLogOut = false;
        }
    }

    private sealed record Upload(int Number, string UserName, int DragonPower, int Stars, IReadOnlyList<string>? Ids)
    {
        public int Done;
        public int Total;
        public long LastUpdate;

        public bool IsCurrent => IsLoggedIn(UserName) && Number == _state.NewestUpload;
    }

    private sealed record Download(int Number, string UserName, float Total)
    {
        public int Done;
        public long Characters;

        public bool IsCurrent => IsLoggedIn(UserName) && Number == _state.NewestDownload;
    }
}
