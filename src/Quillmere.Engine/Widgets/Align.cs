namespace Quillmere.Engine.Widgets;

/// <summary>Start is the left, in right-to-left languages the right.</summary>
public enum Align { Centre, Start, End, Left, Right }
