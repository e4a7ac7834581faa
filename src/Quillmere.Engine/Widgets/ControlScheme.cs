namespace Quillmere.Engine.Widgets;

/// <summary>What the player points with.</summary>
public enum ControlScheme { Mouse, Touch }
