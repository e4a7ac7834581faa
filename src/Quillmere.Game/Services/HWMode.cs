/*
 * Run modes for HWApp.RunMode, which gives DEBUG when none is stored.
 */
namespace Quillmere.Services;

public enum HWMode { DEBUG, PRODUCTION, PRODUCTION_DEBUG }
