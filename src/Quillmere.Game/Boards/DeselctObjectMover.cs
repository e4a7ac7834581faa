using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Slides an object back to the middle of its block.</summary>
public sealed partial class DeselctObjectMover : Component;
