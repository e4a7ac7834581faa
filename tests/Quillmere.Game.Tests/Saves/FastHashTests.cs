/*
 * Compares FastHash.CalculateHash with fixed 32-bit values for texts of 0 to 39 bytes, where the
 * lengths 15, 16 and 17 surround the 16-byte mark.
 */
using System.Text;
using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Saves;

public class FastHashTests
{
    [TestCase("", 0x02CC5D05u)]
    [TestCase("a", 0x550D7456u)]
    [TestCase("0123456789ABCDE", 0x2478135Au)]
    [TestCase("0123456789ABCDEF", 0xF9F50986u)]
    [TestCase("0123456789ABCDEFG", 0xEB0F430Eu)]
    [TestCase("Nobody inspects the spammish repetition", 0xE2293B2Fu)]
    public void ItGivesThePublishedValues(string text, uint hash) =>
        Assert.That(FastHash.CalculateHash(Encoding.UTF8.GetBytes(text), 0), Is.EqualTo(hash));
}
