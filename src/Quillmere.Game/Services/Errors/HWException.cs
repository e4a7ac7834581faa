namespace Quillmere.Services.Errors;

/// <summary>A failure of the service framework. <see cref="HWExceptionHelper"/> builds its message.</summary>
public sealed class HWException(int errorCode, string message) : Exception(message)
{
    public int ErrorCode { get; } = errorCode;

    /// <summary>Empty unless somebody sets it; the platform would put the name of the program here.</summary>
    public override string? Source { get; set; }
}
