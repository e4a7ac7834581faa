namespace Quillmere.Services;

public static class HWAppRateUtils
{
    /// <summary>Whether players can rate the game without leaving it.</summary>
    public static bool SupportsInsideAppReview() => false;
}
