namespace Quillmere.Services.Rest;

/// <summary>A request ready to be sent: where to, and its JSON in UTF-8.</summary>
public sealed record RestPost(string Address, byte[] Payload);
