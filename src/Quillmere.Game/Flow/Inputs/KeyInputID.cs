namespace Quillmere.Flow;

/// <summary>What can be held down: a finger or the main mouse button, and the space bar.</summary>
public enum KeyInputID { MainAction, Spacebar }
