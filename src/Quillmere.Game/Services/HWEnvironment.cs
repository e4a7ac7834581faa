namespace Quillmere.Services;

/// <summary>Which servers the services speak to.</summary>
public enum HWEnvironment { UNKNWON, DEVELOPMENT, TEST, STAGING, PRODUCTION }
