namespace Quillmere.Engine;

/// <summary>Lower numbers are called first in every phase of a frame; the default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StepOrderAttribute(int order) : Attribute
{
    public int Order => order;
}
