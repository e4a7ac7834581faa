namespace Quillmere.Boards;

/// <summary>Chance that belongs to a place: the same square always gets the same number, and the dice of the game stay untouched.</summary>
internal static class Scatter
{
    /// <summary>From 0 up to 1; each salt gives numbers of its own.</summary>
    public static float At(int x, int y, int salt = 0)
    {
        var mixed = (uint)x * 0x9E3779B1 + (uint)y * 0x85EBCA77 + (uint)salt * 0xC2B2AE3D;
        mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6D;
        mixed = (mixed ^ mixed >> 12) * 0x297A2D39;
        return (mixed >> 8) / (float)(1 << 24);
    }

    public static int Choose(int count, int x, int y, int salt = 0) => (int)(At(x, y, salt) * count);

    /// <summary>From 0 up to 1, in hills and hollows about one unit wide.</summary>
    public static float Smooth(float x, float y, int salt = 0)
    {
        var (left, low) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        return float.Lerp(Row(low), Row(low + 1), y - low);

        float Row(int row) => float.Lerp(At(left, row, salt), At(left + 1, row, salt), x - left);
    }
}
