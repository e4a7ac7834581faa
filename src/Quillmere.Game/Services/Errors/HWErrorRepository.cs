namespace Quillmere.Services.Errors;

/// <summary>The text of every error code. Services add their own codes when they start; none is ever removed.</summary>
public static class HWErrorRepository
{
    /// <summary>The repository's own error, which can't be registered.</summary>
    public const int ERROR_REPOSITORY_CANNOT_REGISTER = 99999;

    private static Book _book = new();

    /// <summary>Registers the framework's codes, once.</summary>
    public static void Start()
    {
        if (_book.IsStarted)
            return;

        foreach (var (code, text) in HWCoreErrors.ERROR_MESSAGE_MAP)
            RegisterError(code, text);
        _book.IsStarted = true;
    }

    public static bool IsStarted() => _book.IsStarted;

    public static void RegisterError(int errorCode, string? errorMessage)
    {
        if (errorCode < 1 || string.IsNullOrEmpty(errorMessage))
            throw Refusal("Invalid parameters...");
        if (errorCode == ERROR_REPOSITORY_CANNOT_REGISTER || !_book.Texts.TryAdd(errorCode, errorMessage))
            throw Refusal("Error code already registered...");
    }

    /// <summary>Registers codes up to the first that is refused; those before it stay.</summary>
    public static void RegisterError(IReadOnlyDictionary<int, string>? errorMap)
    {
        if (errorMap is null or { Count: 0 })
            throw Refusal("Invalid parameters...");

        foreach (var (code, text) in errorMap)
            RegisterError(code, text);
    }

    public static string? GetErrorMessage(int errorCode)
    {
        Start();
        return _book.Texts.GetValueOrDefault(errorCode);
    }

    internal static void Reset() => _book = new();

    private static HWException Refusal(string reason) =>
        HWExceptionHelper.CreateException(ERROR_REPOSITORY_CANNOT_REGISTER, $"Cannot register error to repository. Reason: {reason}");

    private sealed class Book
    {
        public readonly Dictionary<int, string> Texts = [];
        public bool IsStarted;
    }
}
