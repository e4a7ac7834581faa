/*
 * Names two buffering modes, with SYNC as the default value 0.
 */
namespace Quillmere.Analytics;

public enum BufferType { SYNC, ASYNC }
