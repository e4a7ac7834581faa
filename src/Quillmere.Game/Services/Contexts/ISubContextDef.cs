namespace Quillmere.Services.Contexts;

/// <summary>What a service wants of its context; the registry runs it before the service wakes.</summary>
public interface ISubContextDef
{
    /// <summary>Puts the defaults.</summary>
    void Init();

    /// <param name="reason">What is wrong, in words.</param>
    bool Validate(out string reason);
}
