namespace Quillmere.Privacy;

/// <summary>The player's answer to personalised advertising.</summary>
public enum ConsentStatus { NO_RESPONSE, ACCEPT, DENY }
