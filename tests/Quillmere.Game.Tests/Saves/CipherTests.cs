/*
 * Checks the Cryptographer, which gets its key texts from settings or from a callback, and the
 * reader and writer of enciphered text files. Begin opens a new GameStage with a fresh
 * ContentFolder for each test and End disposes it, so settings exist only where a test adds them,
 * which it must do before it creates a Cryptographer.
 */
using System.IO;
using System.Security.Cryptography;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Saves.Ciphers;

namespace Quillmere.Tests.Saves;

public class CipherTests
{
    private const string Key = "000102030405060708090A0B0C0D0E0F";

    private static readonly byte[] _start = new byte[16];

    private GameStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new GameStage(content: new ContentFolder());

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheSameKeyTextsAlwaysGiveTheSameCipher()
    {
        _stage.Content.Add(ContentKind.Settings, "CryptographySettings", """{ "_key": "made up" }""");

        var cipher = new Cryptographer().Encrypt("متن text 123");
        // A fixed result means that neither the making of the key nor the encoding of the text may
        // change, or older ciphers could no longer be read.
        Assert.That(cipher, Is.EqualTo("GkBwqhzkmnqEFlf2sE3u2w=="));
        // The settings name one text, "made up"; given by hand, the pair that matches it is that
        // text and its reverse, "pu edam".
        Assert.That(new Cryptographer(o => (o.Publickey, o.Privatekey) = ("made up", "pu edam")).Decrypt(cipher.Replace('+', ' ')),
            Is.EqualTo("متن text 123"));
        Assert.That(() => new Cryptographer(o => o.Privatekey = o.Publickey = "another").Decrypt(cipher),
            Throws.InstanceOf<CryptographicException>());
    }

    [Test]
    public void NothingCanBeEncipheredWithoutATextOrSettings()
    {
        // Missing settings are only logged here; the exception comes with the first use.
        var without = new Cryptographer();
        Assert.That(_stage.Errors, Is.EqualTo(new[] { "SecuritySettings file Missed!" }));
        Assert.That(() => without.Encrypt("text"), Throws.InstanceOf<CryptographicException>());
        // The text is checked before the keys, so an empty one gives an ArgumentException even
        // without settings.
        Assert.That(() => without.Encrypt(""), Throws.ArgumentException.With.Message.EqualTo("plainText is null or empty"));
        Assert.That(() => without.Decrypt(""), Throws.ArgumentException.With.Message.EqualTo("cipherText is null or empty"));
    }

    [Test]
    public void AnEncipheredFileIsReadLineByLine()
    {
        var path = Path.Combine(DataFolder.Path, "lines");
        // The block closes the writer, so that everything is in the file before it is opened for
        // reading.
        using (var writer = new EncryptedLocalWriter(path, Key, _start))
        {
            writer.WriteLine("first");
            writer.WriteLine("  ");
            writer.WriteLine("سوم");
        }

        Assert.That(File.ReadAllText(path), Does.Not.Contain("first"));
        using var another = new LocalFileReader(path); // several may read at once
        using var reader = new EncryptedLocalReader(path, Key, _start);
        // A line of blanks comes back empty rather than null, since null stands for the end of the
        // file.
        Assert.That(new[] { reader.ReadLine(), reader.ReadLine(), reader.ReadLine(), reader.ReadLine() },
            Is.EqualTo(new[] { "first", "", "سوم", null }));

        // Opening a missing file doesn't throw; the absence shows only as null on reading.
        using var missing = new LocalFileReader(path + "2");
        Assert.That(missing.ReadToEnd(), Is.Null);
    }
}
