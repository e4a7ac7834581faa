/*
 * Tells TextBlock where lines stand; Left, being 0, is its default.
 */
namespace Quillmere.Engine.Texts;

public enum TextAlignment { Left, Centre, Right }
