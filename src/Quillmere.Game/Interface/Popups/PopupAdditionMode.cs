namespace Quillmere.Interface;

/// <summary>Where a new dialog goes: behind the others, over the present one, or in its place.</summary>
public enum PopupAdditionMode { ENQUEUE, STACK, REPLACE }
