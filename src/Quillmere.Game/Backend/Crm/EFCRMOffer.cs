/*
 * Declares a type that has no members of its own.
 */
using Quillmere.Engine;

namespace Quillmere.Backend.Crm;

[Pending]
public sealed class EFCRMOffer;
