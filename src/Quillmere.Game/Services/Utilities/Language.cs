namespace Quillmere.Services.Utilities;

/// <summary>The languages of the service framework; the game's own are in its text table.</summary>
public enum Language { NONE, DE, EN, ES, FR, IT, PT_BR, RU, TR }
