using System.Numerics;
using Quillmere.Engine.Art;
using Quillmere.Engine.Content;

namespace Quillmere.Engine.Drawing;

/// <summary>A drawing from the content folder, painted when it is first shown.</summary>
public sealed class Picture : INamedContent<Picture>
{
    private readonly Region _imaginary;
    private Copy _usual;
    private Copy _closeUp;

    internal Picture(string name, PictureFile file, int number)
    {
        (Name, File, Room) = (name, file, RoomIn(file, name));
        _imaginary = new Region(Atlas.MostPages + number, 0, 0, 1, 1);
        _usual = _closeUp = new Copy(_imaginary, 0, default);
    }

    /// <summary>As it was asked for, colours included.</summary>
    public string Name { get; }

    /// <summary>In the drawing's own units, whatever size it was painted at.</summary>
    public Vector2 Size => File.Size;

    /// <summary>The point that stands where the object is, from the lower left corner; the middle unless the file says otherwise.</summary>
    public Vector2 Anchor => File.Anchor;

    /// <summary>Widths of the edges that keep their size when the picture is stretched; all 0 for a picture that is scaled whole.</summary>
    public Margins Slice => File.Slice;

    /// <summary>How far shadow and outline reach beyond the box of a widget.</summary>
    public Margins Pad => File.Pad;

    /// <summary>How much of the drawing is empty around the thing in it.</summary>
    public Margins Room { get; private set; }

    /// <summary>Where all of it lies on the atlas; take it anew at each <see cref="Renderer.Draw"/>.</summary>
    public Region Region => Largest.LeftOut == default ? Largest.Region : _usual.Region;

    /// <summary>Otherwise nothing of it can be seen yet.</summary>
    public bool IsPainted => _usual.Scale > 0;

    /// <summary>Grows when the region changes.</summary>
    public int Version { get; private set; }

    internal PictureFile File { get; private set; }

    /// <summary>The sharpest copy, which may lack edges where nothing is painted.</summary>
    internal Copy Largest => _closeUp.Scale > _usual.Scale ? _closeUp : _usual;

    /// <summary>Pixels for each unit of the drawing; 0 before it is painted.</summary>
    internal float Scale => Largest.Scale;

    /// <summary>That of the copy that doesn't go with a close view.</summary>
    internal float UsualScale => _usual.Scale;

    /// <summary>The page of that copy.</summary>
    internal int UsualPage => _usual.Region.Page;

    /// <summary>The largest scale that has been ordered from the painter.</summary>
    internal float ScaleOrdered { get; set; }

    internal bool HasCloseUp => _closeUp.Scale > 0;

    /// <summary>When a close view last showed it, by the stage's unscaled time.</summary>
    internal double WasNearAt { get; set; }

    /// <summary>That of the latest close-up that has been ordered, or 0.</summary>
    internal float CloseUpOrdered { get; set; }

    /// <summary>The number of the scene in which it was last asked for before it is shown; it stays ready while that lasts.</summary>
    internal int AheadIn { get; set; } = -1;

    public static bool Exists(ContentFolder content, string name) => content.Pictures.Find(name) is not null;

    public static Picture Get(ContentFolder content, [Names(ContentKind.Pictures)] string name) => content.Pictures.Get(name);

    /// <summary>Whether the drawing declares a placeholder of that name.</summary>
    internal bool Has(string placeholder) => File.Has(placeholder);

    public override string ToString() => Name;

    internal void Place(Region region, float scale) => Replace(ref _usual, new Copy(region, scale, default));

    /// <summary>Shown instead of the usual copy, which keeps its place.</summary>
    internal void PlaceCloseUp(Region region, float scale, Margins leftOut) => Replace(ref _closeUp, new Copy(region, scale, leftOut));

    /// <summary>That of the copy on a page.</summary>
    internal float ScaleOn(int page) => page == _closeUp.Region.Page ? _closeUp.Scale : _usual.Scale;

    internal void ForgetCloseUp()
    {
        CloseUpOrdered = 0;
        if (_closeUp.Scale > 0)
            Replace(ref _closeUp, new Copy(_imaginary, 0, default));
    }

    /// <summary>Gives its places on the atlas back; it is painted again when it is shown again.</summary>
    internal void Forget()
    {
        ForgetCloseUp();
        Place(_imaginary, 0);
        ScaleOrdered = 0;
    }

    internal void Reload(PictureFile file)
    {
        (File, Room) = (file, RoomIn(file, Name));
        Forget();
    }

    private static Margins RoomIn(PictureFile file, string name) =>
        file.RoomDependsOnLook ? new PictureFile(Painter.Fill(file.Svg, Pictures.ValuesIn(name))).Room : file.Room;

    private void Replace(ref Copy copy, Copy next)
    {
        Atlas.Shared.Free(copy.Region);
        copy = next;
        Version++;
    }

    /// <param name="Region">Where it lies.</param>
    /// <param name="Scale">Pixels for each unit of the drawing.</param>
    /// <param name="LeftOut">The edges that it lacks, in units of the drawing.</param>
    internal readonly record struct Copy(Region Region, float Scale, Margins LeftOut);
}
