using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Quillmere.Services.Utilities;

public static class CommonUtils
{
    /// <summary>The member of that name in any case, or of that number; an unknown name is an error.</summary>
    public static T ParseEnum<T>(string text) where T : struct, Enum => Enum.Parse<T>(text, ignoreCase: true);

    [return: NotNullIfNotNull(nameof(value))]
    public static string? EnumToString(Enum? value, bool toLower) =>
        toLower ? value?.ToString().ToLower(CultureInfo.InvariantCulture) : value?.ToString();
}
