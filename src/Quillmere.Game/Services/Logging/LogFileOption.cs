/*
 * Names a choice of log files: current, previous or all.
 */
namespace Quillmere.Services.Logging;

public enum LogFileOption { Current, Previous, All }
