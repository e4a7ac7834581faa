using Quillmere.Engine;

namespace Quillmere.Backend.Verification;

/// <summary>Asks a server whether a receipt is genuine.</summary>
[Pending]
public interface IVerifier;
