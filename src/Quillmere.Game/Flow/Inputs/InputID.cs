/*
 * Five inputs; the first two share names and numbers with KeyInputID.
 */
namespace Quillmere.Flow;

public enum InputID { MainAction, Spacebar, MouseX, MouseY, MouseScrollWheel }
