namespace Quillmere.Saves;

/// <summary>The answer of the storage to a command.</summary>
public sealed record ResponseStatus(ReturnCode returnCode, string? response);

/// <summary>Why it failed.</summary>
public sealed record ErrorStatus(string? code, string? message);

public enum ReturnCode { WaitingForResponse, Success, ERROR = 1000, TIMEOUT }

public enum UpdateStatus { Ok, Error }
