namespace Quillmere.Engine;

/// <summary>Marks an operation that is called already but still does nothing, or the name of content that is still missing; the tests list them.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class PendingAttribute : Attribute;
