namespace Quillmere.Services;

/// <summary>The registry puts the registered service of the field's type into the field before the service wakes.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ServiceDependencyAttribute : Attribute;
