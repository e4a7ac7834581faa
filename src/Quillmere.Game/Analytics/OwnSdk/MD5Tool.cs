using System.Security.Cryptography;
using System.Text;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>Unlike that of the services it reads ASCII and writes capitals; the stored signatures depend on both.</summary>
internal static class MD5Tool
{
#pragma warning disable CA5351 // it notices damage in a file of an existing format
    public static string CalculateMD5Hash(string input) => Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(input)));
#pragma warning restore CA5351
}
