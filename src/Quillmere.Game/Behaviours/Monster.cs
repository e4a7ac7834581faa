namespace Quillmere.Behaviours;

/// <summary>A dragon.</summary>
public partial class Monster : Being;
