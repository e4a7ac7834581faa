using System.Linq;
using System.Text.RegularExpressions;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Interface;

namespace Quillmere.Online;

/// <summary>What the dialogs of the account share: which addresses and names of camps are valid, and a way to say what is wrong.</summary>
public abstract partial class AccountForm : Component
{
    private const string Byte = "([0-1]?[0-9]{1,2}|25[0-5]|2[0-4][0-9])";

    public static bool IsEmail(string? email) => email is not null && Email().IsMatch(email);

    /// <summary>Groups the digits of a number, without the ones that it begins with.</summary>
    public static string PhoneNumber(string value)
    {
        const int MostGrouped = 18;
        var digits = string.Concat(value.Where(char.IsDigit)).TrimStart('1');
        return digits.Length switch
        {
            7 => $"{digits[..3]}-{digits[3..]}",
            >= 10 and <= MostGrouped => $"{digits[..3]}-{digits[3..6]}-{digits[6..10]} {digits[10..]}".TrimEnd(),
            _ => digits,
        };
    }

    /// <summary>A name has something to it, and is no web address.</summary>
    public static bool IsValidCampName(string name)
    {
        var joined = name.Replace(" ", "", StringComparison.Ordinal);
        var bare = string.Concat(joined.Where(static c => c is not ('.' or '_')));
        return bare.Length > 0 && !bare.Contains("://", StringComparison.Ordinal)
            && !joined.StartsWith("www.", StringComparison.Ordinal) && !joined.EndsWith(".com", StringComparison.Ordinal);
    }

    /// <summary>True when all is well; else it tells the player.</summary>
    protected static bool Holds(bool isWell, [Names(ContentKind.Texts)] string complaint)
    {
        if (!isWell)
            MessageTavin.Toast(complaint);
        return isWell;
    }

    protected static bool IsFilled(string text) => !string.IsNullOrWhiteSpace(text);

    protected static void TurnPage() => AudioManager.Instance.Play(AudioManager.Instance.SFX_Bundle_PageFlipSound, BundlePlayTypeID.Random);

    // Without backtracking, or a long name with no ending would take minutes.
    [GeneratedRegex(
        @"^(([\w-]+\.)+[\w-]+|([a-zA-Z]{1}|[\w-]{2,}))@(" + $@"({Byte}\.{Byte}\.{Byte}\.{Byte})"
        + @"{1}|([a-zA-Z]+[\w-]+\.)+[a-zA-Z]{2,4})$",
        RegexOptions.NonBacktracking)]
    private static partial Regex Email();
}
