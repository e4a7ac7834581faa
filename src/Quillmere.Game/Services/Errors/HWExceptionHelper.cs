using System.Globalization;

namespace Quillmere.Services.Errors;

/// <summary>Builds framework exceptions and their messages, all in one layout. Throwing is left to the caller.</summary>
public static class HWExceptionHelper
{
    /// <summary>An exception with the text registered for its code.</summary>
    public static HWException CreateException(int errorCode, Type? source, string[]? args = null) =>
        new(errorCode, CreateErrorMessage(errorCode, source, args));

    /// <summary>An exception with a text of the caller's.</summary>
    public static HWException CreateException(int errorCode, string? message, string[]? args = null) =>
        new(errorCode, CreateErrorMessage(errorCode, message, args));

    public static string CreateErrorMessage(int errorCode, Type? source, string[]? args = null)
    {
        var template = HWErrorRepository.GetErrorMessage(errorCode);
        if (string.IsNullOrEmpty(template))
            return $"[{errorCode}] [message_not_defined]";

        var text = $"[{errorCode}] {template} [source:{source?.FullName ?? "undefined_source"}]";
        return args is null or [] ? text : Format(text, args);
    }

    public static string CreateErrorMessage(int errorCode, string? message, string[]? args = null)
    {
        if (string.IsNullOrEmpty(message))
            return $"[{errorCode}]  [message_not_defined] {getArgsStr(args)}";

        return $"[{errorCode}] {(args is null ? message : Format(message, args))}";
    }

    public static string getArgsStr(string[]? args) => args is null or [] ? "" : $"[args:{string.Join(", ", args)}]";

    private static string Format(string text, string[] args) => string.Format(CultureInfo.InvariantCulture, text, args);
}
