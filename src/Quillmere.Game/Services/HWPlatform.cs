/*
 * Platforms for HWApp.Platform, which gives UNKNOWN when none is stored.
 */
namespace Quillmere.Services;

public enum HWPlatform { UNKNOWN, ENGINE_EDITOR, IOS, ANDROID, AMAZON }
