using System.Numerics;
using Quillmere.Engine.Art;
using Quillmere.Engine.Content;

namespace Quillmere.Engine.Drawing;

/// <summary>A drawing from the content folder, painted when it is first shown.</summary>
public sealed class Picture : INamedContent<Picture>
{
    private readonly Pictures _owner;
    private Region _region = Region.Empty;

    internal Picture(Pictures owner, string name, PictureFile file)
    {
        (_owner, Name, File) = (owner, name, file);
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

    /// <summary>Where it lies on the atlas; nothing until it is painted, which the first call asks for.</summary>
    public Region Region
    {
        get
        {
            if (!IsWanted)
            {
                IsWanted = true;
                _owner.Want(this);
            }

            return _region;
        }
        internal set
        {
            _region = value;
            Version++;
        }
    }

    /// <summary>Grows when the region changes.</summary>
    public int Version { get; private set; }

    internal PictureFile File { get; }

    internal bool IsWanted { get; private set; }

    public static bool Exists(ContentFolder content, string name) => content.Pictures.Find(name) is not null;

    public static Picture Get(ContentFolder content, string name) => content.Pictures.Get(name);

    public override string ToString() => Name;
}
