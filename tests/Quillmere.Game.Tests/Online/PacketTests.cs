/*
 * Covers how a text becomes packets, how copies of sent packets are kept and compared, and how
 * texts are compressed. FilePacketManager cuts a text into pieces and SaveLocalToAsli keeps them
 * under the current LoginManager.UserName, so the name has to be set before Sent is called.
 */
using System.IO;
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine.Storage;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.Tests.Online;

public class PacketTests
{
    [TestCase(0, new int[0])]
    [TestCase(5000, new[] { 2500, 2500 })]
    [TestCase(5001, new[] { 2500, 2500, 1 })]
    public void ATextIsCutIntoPacketsOfTheSameSize(int length, int[] sizes)
    {
        using var stage = new GameStage();
        new FilePacketManager(2500).PrepareNewDataPackets(new string('a', length), isCamp: false);

        Assert.That(FilePacketManager.ListLoacl!.Select(static packet => packet.Data!.Length), Is.EqualTo(sizes));
    }

    [Test]
    public void PacketsWhoseCopyIsLostDamagedOrOpenElsewhereCountAsChanged()
    {
        using var stage = new GameStage();
        LoginManager.UserName = "ada";
        var packets = Sent("aabbccddee");
        var folder = Path.Combine(DataFolder.Path, "FileListSender", "ada");
        Assert.That(File.ReadAllText(Path.Combine(folder, "0.txt")), Is.EqualTo("""{"AuthorizationKey":"ada","Data":"aa"}"""));
        File.Delete(Path.Combine(folder, "1.txt"));
        // A lone brace is no complete JSON, as if the writing had been interrupted.
        File.WriteAllText(Path.Combine(folder, "3.txt"), "{");

        // FileShare.None keeps the file from being opened a second time while the packets are
        // compared.
        using (new FileStream(Path.Combine(folder, "2.txt"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            packets.PrepareOldSentDataPackets(isCamp: false);

        Assert.That(packets.IsGameDataChanged());
        // Ten letters in pairs make five packets. Four count as changed, although just three
        // copies were touched.
        Assert.That(FilePacketManager.ChangedFilesGame!.Select(static packet => packet.PackNumber), Is.EqualTo(new[] { 1, 2, 3, 4 }));
    }

    [Test]
    public void NoUserNameDeletesWhatIsNotTheirs([Values("..", "", "c", "../..")] string name)
    {
        using var stage = new GameStage();
        LoginManager.UserName = "ada";
        Sent("aabb");
        var files = Directory.GetFiles(DataFolder.Path, "*", SearchOption.AllDirectories);

        LoginManager.UserName = name;
        Sent("cc");

        // "aabb" makes two packets for the camp and two for the rest, hence four files, which must
        // outlive the other name.
        Assert.That(files.Where(File.Exists).Count(), Is.EqualTo(4));
    }

    [Test]
    public void APackedTextBeginsWithItsLengthAndABombIsNotUnpacked()
    {
        var packed = Convert.FromBase64String(GzipClass.Zip("abc"));
        // The length 3 stands in four bytes, lowest first, followed by the two bytes that open
        // gzip data.
        Assert.That(packed[..6], Is.EqualTo(new byte[] { 3, 0, 0, 0, 0x1F, 0x8B }));
        Assert.That(GzipClass.UnZip(GzipClass.Zip("سلام")), Is.EqualTo("سلام"));

        var bomb = Convert.FromBase64String(GzipClass.Zip(new string('0', GzipClass.MostBytes + 1)));
        // The second text states its excessive length honestly. The third claims a length of 3 but
        // holds the long content, so checking the stated length is not enough.
        string[] bad = ["", Convert.ToBase64String(bomb), Convert.ToBase64String([.. packed[..4], .. bomb[4..]])];
        var before = GC.GetAllocatedBytesForCurrentThread();
        foreach (var text in bad)
            Assert.That(() => GzipClass.UnZip(text), Throws.TypeOf<InvalidDataException>().With.Message.EqualTo("Can not Unzip"));
        // Refusing must cost far less memory than unpacking would.
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.LessThan(GzipClass.MostBytes / 8));
    }

    private static FilePacketManager Sent(string text)
    {
        var packets = new FilePacketManager(2);
        packets.PrepareNewDataPackets(text, isCamp: true);
        packets.PrepareNewDataPackets(text, isCamp: false);
        packets.SaveLocalToAsli();
        return packets;
    }
}
