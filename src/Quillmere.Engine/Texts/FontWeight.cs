/*
 * Names the two weights, whose values 0 and 1 fit the single bit in FontChain's key.
 */
namespace Quillmere.Engine.Texts;

public enum FontWeight { Regular, Bold }
