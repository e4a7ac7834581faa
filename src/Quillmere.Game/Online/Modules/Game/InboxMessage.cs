namespace Quillmere.Online;

/// <summary>A message of the server to one player.</summary>
/// <param name="Type">"Refral", "Reward" or "Message".</param>
/// <param name="Message">The text, or what a reward is for.</param>
/// <param name="Value">Gems.</param>
public sealed record InboxMessage(string? Type, string? Message, int Value);
