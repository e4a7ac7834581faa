using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Lets an object off the grid glide on after a drag.</summary>
public sealed partial class Component_DragMomentum : Component;
