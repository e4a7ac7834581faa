using Quillmere.Boards;

namespace Quillmere.Services;

public static class EFUtils
{
    /// <summary>Whether the object is a chest that is opened with gems.</summary>
    public static bool IsGemLockedChest(DrawnObject drawnObject) =>
        drawnObject.HasCategory(CategoryID.EggChests) || drawnObject.HasCategory(CategoryID.NestVaults);
}
