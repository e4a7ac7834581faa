namespace Quillmere.Engine;

/// <summary>Marks an operation that is called already but still does nothing; the tests list them.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Constructor | AttributeTargets.Interface)]
public sealed class PendingAttribute : Attribute;
