/*
 * A two-way choice whose default value, 0, is Visible.
 */
namespace Quillmere.Flow;

public enum VisibilityID
{
    Visible,
    Invisible,
}
