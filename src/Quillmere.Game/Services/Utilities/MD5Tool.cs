using System.Security.Cryptography;
using System.Text;

namespace Quillmere.Services.Utilities;

public static class MD5Tool
{
    /// <summary>The digest of the text's UTF-8 bytes as 32 lower-case digits.</summary>
#pragma warning disable CA5351 // names ids and marks answers in formats that peers share; it protects nothing
    public static string CalculateMD5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));
#pragma warning restore CA5351
}
