namespace Quillmere.Services;

/// <summary>Tells analytics at intervals that the game is being played.</summary>
public interface IPingService
{
    /// <param name="value">Milliseconds.</param>
    void SetInterval(double value);
}
