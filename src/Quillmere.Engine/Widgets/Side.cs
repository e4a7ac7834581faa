namespace Quillmere.Engine.Widgets;

/// <summary>Start is the left, in right-to-left languages the right.</summary>
public enum Side { Start, End, Left, Right, Bottom, Top }
