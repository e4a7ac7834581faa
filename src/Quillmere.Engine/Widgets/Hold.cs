namespace Quillmere.Engine.Widgets;

/// <summary>
/// The corner, edge or middle of its surroundings that a widget keeps its distance from. Start is the left, in right-to-left languages the
/// right.
/// </summary>
public enum Hold { None, TopStart, Top, TopEnd, Start, Centre, End, BottomStart, Bottom, BottomEnd }
