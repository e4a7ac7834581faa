using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// The drawing of a kind of ground, seen from above. Its upper row holds six cells, each with a margin that keeps its neighbours' colours
/// away; the first is for a cell on which something stands. Below them runs the verge, the ragged edge of that ground, six cells long.
/// </summary>
internal readonly struct LandSheet(Picture picture)
{
    public const int Trodden = 0;
    public const int Cells = 6;

    /// <summary>How far a verge reaches, in cells.</summary>
    public const float VergeReach = VergeHeight / Side;

    private const float Side = 128;
    private const float Margin = 8;
    private const float VergeTop = 160;
    private const float VergeHeight = 44;

    public Region Cell(int number) => Part(number * (Side + 2 * Margin) + Margin, Margin, Side);

    /// <summary>Pieces with running numbers join.</summary>
    public Region Verge(int number) => Part(number % Cells * Side + Margin, VergeTop, VergeHeight);

    private Region Part(float left, float top, float height) =>
        picture.Region.Part(left / picture.Size.X, top / picture.Size.Y, (left + Side) / picture.Size.X, (top + height) / picture.Size.Y);
}
