/*
 * Plays whole uploads and downloads through the simulated screens against the fixture's server.
 * Most tests begin with UploadRichGame, which leaves a game of Fortune gems in the cloud, then
 * open a new OnlineStage on the same World, log in and answer the question about the save that was
 * found. Trouble on the way comes from Server.Mood, which is asked at a call what shall go wrong,
 * from Server.Tamper, which rewrites answers, and from Http.HoldBack and LetGo, which stop and
 * resume the traffic. The outcome is read from the gems, the local files and the packets of the
 * account.
 */
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using NUnit.Framework;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.StandIns;
using Quillmere.Tests.Social;

namespace Quillmere.Tests.Online;

public class CloudSaveTests : CloudSaveFixture
{
    /// <summary>
    /// UploadRichGame credits just what is missing to this sum, so finding it after a download
    /// shows that the cloud's game was loaded and not the local one.
    /// </summary>
    private const int Fortune = 4321;

    [Test]
    public void AGameThatWasUploadedComesBackOnAnEmptyDevice([Values] bool hasServerAllCalls)
    {
        var camp = UploadRichGame();
        // In the false case GetSyncedAccount fails whenever it is called, so the download has to
        // succeed without its answer.
        Server.Mood = call => !hasServerAllCalls && call.Operation == APIType.GetSyncedAccount ? Trouble.Unknown : Trouble.None;

        using var stage = new OnlineStage(Place.Map, World);
        stage.LogIn();
        stage.Tap("Fetch");
        stage.Tap("Confirm");
        stage.AwaitDownload();

        Assert.That((Gems, stage.Shows("Container_Connected"), Game.InWorld), Is.EqualTo((Fortune, true, true)));
        Assert.That(Accounts.Files(), Does.Contain(camp));
        stage.Go(Place.Camp);
    }

    [Test, Category("Long")]
    public void ADownloadThatEndsAfterThePlayerHasWalkedOnIsNotSavedOver([Values(Place.Camp, Place.Level)] Place place)
    {
        var camp = UploadRichGame();
        using var stage = new OnlineStage(Place.Map, World);
        stage.LogIn();
        stage.Tap("Fetch");
        // The traffic must stop before "Confirm" is tapped, or the download could end before the
        // player has reached the other place.
        stage.Http.HoldBack();
        stage.Tap("Confirm");
        stage.Go(place);

        stage.Http.LetGo();
        stage.AwaitDownload();
        // This save is the risky moment: a place that still held the game from before the download
        // would now write it over the new files.
        HWSaveLoad.SaveNow();

        Assert.That((Gems, Game.InWorld), Is.EqualTo((Fortune, true)));
        Assert.That(Accounts.Files(), Does.Contain(camp).And.SubsetOf(Accounts.FilesOf(Ada)), "nothing of the game before");
    }

    [Test]
    public void TheWayToTheMapUploadsAfterHalfAnHourOrAPurchaseAndOnlyWhatHasChanged()
    {
        using var stage = new OnlineStage(Place.Camp, World);
        stage.Go(Place.Map);
        stage.Register();
        stage.Tap("Dialogs/Okay");
        Assert.That(TypesSentAfter(minutes: 29), Is.Empty);
        // The minutes add up: 29 send nothing, and 2 more make 31, which is past the half hour.
        // Since then just gems have changed, so "Level" packets suffice.
        Assert.That(TypesSentAfter(minutes: 2), Is.EqualTo(new[] { "Level" }));
        // One minute is far too short by the clock, so the upload that follows can come from this
        // mark of a purchase alone.
        LoginManager.IsBuyedPacket = true;
        Assert.That(TypesSentAfter(minutes: 1), Is.EqualTo(new[] { "Level" }));

        string[] TypesSentAfter(int minutes)
        {
            // The server's record of calls grows through the whole test, so the count taken here
            // lets the later Skip leave out earlier uploads.
            var before = Server.Heard(APIType.SendPack).Count;
            stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddMinutes(minutes));
            // Without a change there would be nothing to send, and an empty result would not show
            // that the time held the upload back.
            Currencies.Credit(CurrencyID.Premium, 1);
            Game.Instance!.Request_LoadWorldMap();
            stage.AwaitUpload();
            stage.Go(Place.Map);
            return [.. Server.Heard(APIType.SendPack).Skip(before).Select(static call => call["Type"]).Distinct()];
        }
    }

    [Test]
    public void TheOpenSettingsShowTheFirstUploadOfARun()
    {
        using var stage = new OnlineStage(Place.Map, World);
        stage.Join(Server); // as at a later start: nothing has been sent yet

        stage.Tap("CloudButton");

        // The bar must be seen first. Otherwise the zero at the end would also hold for a bar that
        // was never shown.
        stage.Await(() => stage.Find<Modal_CloudSaveSettings>()!.progressWidget.Opacity > 0);
        stage.AwaitUpload();
        Assert.That(stage.Find<Modal_CloudSaveSettings>()!.progressWidget.Opacity, Is.Zero);
    }

    [Test]
    public void NothingIsUploadedOverASaveThatThePlayerHasNotDecidedAbout()
    {
        UploadRichGame();
        var kept = InTheCloud;
        using var stage = new OnlineStage(Place.Map, World);
        stage.LogIn();
        stage.Tap("Fetch");
        stage.Tap("Dialogs/Close");
        stage.Tap("CloudButton");
        Assert.That(stage.Shows("ModalCloudSaveFound"));

        // Closing the question is no decision, so it must come back after a restart, with the
        // packets in the cloud untouched.
        stage.BeginAgain();
        Assert.That((InTheCloud, stage.Shows("ModalCloudSaveFound")), Is.EqualTo((kept, true)));

        foreach (var button in new[] { "Keep", "Upload", "Confirm" })
            stage.Tap(button);
        stage.AwaitUpload();
        Assert.That(InTheCloud, Is.Not.EqualTo(kept));
    }

    [Test]
    public void TheQuestionTellsTheTimeOfTheSaveAsTheClocksOfThePlayerShowIt()
    {
        (Server.AddAccount("ada", Accounts.Password.ToLowerInvariant()).CampPackets, Ada.LastUpload) = (["?"], new(2026, 5, 31, 20, 49, 0));
        using var stage = new OnlineStage(Place.Map, World);
        // 20:49 and 3:30 make 24:19, which is 0:19 on the next day. The example thus also turns
        // May into June.
        stage.Clock.LocalOffset = TimeSpan.FromHours(3.5);
        stage.LogIn();
        Assert.That(stage.Read("When"), Is.EqualTo("Put there on 01/06/2026 at 0:19"));
    }

    [Test]
    public void AfterADownloadThatTheEndOfTheGameCutsOffThePlayerIsAskedAgain()
    {
        UploadRichGame();
        using var stage = new OnlineStage(Place.Map, World);
        stage.LogIn();
        stage.Tap("Fetch");
        stage.Http.HoldBack();
        stage.Tap("Confirm");
        // These 7 gems make the local game differ from the one that was uploaded, so the check
        // after the restart can tell which of them was loaded.
        Currencies.Credit(CurrencyID.Premium, 7);
        var played = Gems;

        stage.BeginAgain();
        Assert.That((Gems, stage.Shows("ModalCloudSaveFound")), Is.EqualTo((played, true)));
        stage.Tap("Fetch");
        stage.Tap("Confirm");
        stage.AwaitDownload();
        Assert.That(Gems, Is.EqualTo(Fortune));
    }

    [Test, Category("Long")]
    public void AnUploadThatBreaksAtAnyPacketLeavesBothGamesWholeAndNothingSpinning(
        [Values(Trouble.Break, Trouble.LoseAnswer)] Trouble trouble)
    {
        using var stage = new OnlineStage(Place.Camp, World);
        stage.Go(Place.Map);
        stage.Register();
        StopEnergy();
        for (var at = 0; at < Ada.CampPackets.Count + Ada.GamePackets.Count; at++)
        {
            // The count falls with SendPack calls alone, because && stops before it for others.
            // With at = 2, two packets pass and the following ones fail.
            var left = at;
            Server.Mood = call => call.Operation == APIType.SendPack && left-- <= 0 ? trouble : Trouble.None;
            Currencies.Credit(CurrencyID.Premium, 1);
            var gems = Gems;
            LoginManager.TrySendLocal();
            stage.AwaitUpload();

            // After the packets that passed, left is 0, and 21 failing tries bring it to -21. The
            // upload then gives up, but the player stays logged in.
            Assert.That((left, Gems, LoginManager.IsStateLoggined), Is.EqualTo((-21, gems, true)), $"at {at}");
            Assert.That((stage.Shows("ButtonDisconect"), stage.Shows("Container_SyncFailedUpload_Label")), Is.EqualTo((true, true)));
            Assert.That(Accounts.FilesOf(Ada), Has.Length.EqualTo(Accounts.Files().Length + 1), "and the preferences of the game");
        }

        // With the line mended, one more upload must bring the cloud level with the device,
        // whatever the broken ones left there.
        Server.Mood = static _ => Trouble.None;
        LoginManager.PrepareData();
        stage.AwaitUpload();
        Assert.That(Accounts.FilesOf(Ada), Is.SupersetOf(Accounts.Files()));
    }

    [Test, Category("Long")]
    public void ADownloadThatBreaksAtAnyPacketLeavesTheLocalGameAsItWas()
    {
        UploadRichGame();
        using var stage = new OnlineStage(Place.Map, World);
        StopEnergy();
        // Saving first makes the list of files reflect the game as it stands, so that later
        // differences can come from a download alone.
        HWSaveLoad.SaveNow();
        var files = Accounts.Files();
        for (var at = 0; at < Ada.CampPackets.Count + Ada.GamePackets.Count; at++)
        {
            var left = at;
            Server.Mood = call => call.Operation == APIType.GetPack && left-- <= 0 ? Trouble.Refuse : Trouble.None;
            stage.LogIn();
            stage.Tap("Fetch");
            stage.Tap("Confirm");
            stage.AwaitDownload();

            Assert.That(Accounts.Files(), Is.EqualTo(files), $"at {at}");
            // As with the uploads, -21 means 21 refused tries. Here giving up also logs the player
            // out, which is why the loop logs in anew each time.
            Assert.That((stage.Read("Dialogs/Title"), LoginManager.IsStateNotLogin, left), Is.EqualTo(("The line broke", true, -21)));
            stage.Tap("Dialogs/Okay");
            stage.Tap("CloudButton");
        }
    }

    [Test]
    [Expects("could not be written")]
    public void WhatIsNoWholeGameOrFindsNoRoomChangesNothingAndWritesNothingOutside()
    {
        using var stage = new ScreenStage();
        HWSaveLoad.SaveNow();
        var (before, sound) = (Accounts.Files(), HWSaveLoad.localManager!.LoadAllBinaryData());
        // The random part keeps files of other runs in the shared temporary folder from being
        // counted at the end.
        var outside = $"quillmere-{Guid.NewGuid():N}";
        // Each name joins a game that is otherwise whole, so a refusal can come from the name
        // alone: paths upwards or absolute, an empty name, one ending in "_TEMP" and one of 300
        // characters.
        foreach (var name in
            new[] { $"../{outside}", Path.Combine(Path.GetTempPath(), outside), $"..\\{outside}", "", "a_TEMP", new('a', 300) })
            Assert.That(LoginManager.ApplyPlayerData(new Dictionary<string, byte[]>(sound) { [name] = [1] }), Is.False, name);
        Assert.That(LoginManager.ApplyPlayerData(new Dictionary<string, byte[]>(sound) { [HWSaveLoad.PLAYER] = [1, 2] }), Is.False);
        Assert.That(LoginManager.ApplyPlayerData(new Dictionary<string, byte[]>()), Is.False);

        // "Another" with the whole game gets as far as writing, where this hook makes the disk
        // fail. It is static and must be cleared before SaveNow, which writes too.
        HWFileHandler.Changing = static _ => throw new IOException("The disk is full.");
        Assert.That(LoginManager.ApplyPlayerData(new Dictionary<string, byte[]>(sound) { ["Another"] = [1] }), Is.False);
        HWFileHandler.Changing = null;
        HWSaveLoad.SaveNow();

        Assert.That(Accounts.Files(), Is.EqualTo(before));
        Assert.That(Directory.GetFiles(Path.GetTempPath(), $"{outside}*"), Is.Empty);
    }

    [Test, Category("Long")]
    public void MutatedPacketsAndAnswersNeverCrashHangOrBringHalfAGame()
    {
        UploadRichGame();
        using var stage = new OnlineStage(Place.Map, World);
        stage.LogIn();
        // The fixed seed repeats the same mutations in each run, so a failure can be reproduced.
        var (dice, packets) = (new Random(11), new FilePacketManager(700));
        var (camp, game) = (string.Concat(Ada.CampPackets), string.Concat(Ada.GamePackets));
        var original = Json.Write(Restore(camp, game));
        // Even rounds damage the camp and odd ones the rest. A null means that the packets were
        // refused; whatever is not refused must equal the original completely.
        for (var i = 0; i < 1000; i++)
            if ((i % 2 == 0 ? Restore(Mutate(camp, dice), game) : Restore(camp, Mutate(game, dice))) is { } files)
                Assert.That(Json.Write(files), Is.EqualTo(original));

        // The same over the wire, where the answer around a packet and that to the log-in change too.
        HWSaveLoad.SaveEssentials();
        var local = Gems;
        for (var i = 0; i < 150; i++)
        {
            // About one answer in four is changed, which leaves enough whole ones for some
            // downloads to succeed.
            Server.Tamper = (_, text) => dice.Next(4) == 0 ? Mutate(text, dice) : text;
            LoginManager.TryLogin("ada", Accounts.Password, "", "", static () => { });
            stage.AwaitAnswers();
            // The answer to the log-in may have been damaged as well, and then there is no session
            // to download with.
            if (LoginManager.IsAutorized)
                LoginManager.GetAllPacks();
            stage.AwaitDownload();
            PopupManager.SceneExitCleanup();
            Assert.That((LoginManager.IsStateSpinner, LoginManager.hideButtonLogOut), Is.EqualTo((false, false)));
            // The gems may be those of either game, but no third number, which would mean a
            // mixture.
            Assert.That(Gems, Is.AnyOf(local, Fortune));
        }

        Assert.That(Gems, Is.EqualTo(Fortune), "Some downloads get through.");

        // Both halves are prepared in each call, since the rounds share one manager and would
        // otherwise meet packets left by the round before.
        Dictionary<string, byte[]>? Restore(string campText, string gameText)
        {
            packets.PrepareNewDataPackets(campText, isCamp: true);
            packets.PrepareNewDataPackets(gameText, isCamp: false);
            packets.SaveLocalToAsli();
            return packets.SaveInformation();
        }
    }

    /// <summary>Or a test that takes minutes would find the player changed.</summary>
    private static void StopEnergy() => Currencies.s_nextEnergyTime = new TimeStamp(Currencies.k_energyEveryNSeconds = 24 * 60 * 60);

    /// <summary>
    /// Damages the text at a random place: cut off, one character replaced, the tail doubled,
    /// numbers exchanged, all replaced by "null", or up to four characters removed. Doubling
    /// "abcdef" at 2 gives "abcdefcdef".
    /// </summary>
    private static string Mutate(string text, Random dice)
    {
        var at = dice.Next(text.Length);
        return dice.Next(6) switch
        {
            0 => text[..at],
            1 => text.Remove(at, 1).Insert(at, $"{(char)dice.Next('0', 'z')}"),
            2 => text.Insert(at, text[at..]),
            3 => Regex.Replace(text, @":\d+", _ => new[] { ":2147483647", ":-1", ":0", ":null" }[dice.Next(4)]),
            4 => "null",
            _ => text.Remove(at, Math.Min(4, text.Length - at)),
        };
    }

    /// <summary>Answers the file of its camp.</summary>
    private string UploadRichGame()
    {
        // The stage is disposed on return, but World lives until TearDown, so the account and its
        // packets remain for the next stage.
        using var stage = new OnlineStage(Place.Camp, World);
        Currencies.Credit(CurrencyID.Premium, Fortune - Gems);
        stage.Go(Place.Map);
        stage.Register();
        // Single also checks that there is exactly one such file, and throws otherwise.
        return Accounts.Files().Single(static file => file.StartsWith($"{Globals.k_homeLevelID} ", StringComparison.Ordinal));
    }
}
