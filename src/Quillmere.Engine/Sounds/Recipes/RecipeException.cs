using Quillmere.Engine.Content;

namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>A line of a sound file that can't be understood.</summary>
internal sealed class RecipeException(ContentFault fault) : FormatException(fault.ToString())
{
    public ContentFault Fault => fault;
}
