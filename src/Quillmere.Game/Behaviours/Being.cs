using Quillmere.Boards;

namespace Quillmere.Behaviours;

/// <summary>A board object that moves by itself.</summary>
public abstract partial class Being : DrawnObject;
