namespace Quillmere.Backend.Identity;

/// <summary>The player's id at Tellurant.</summary>
public interface ITIDService
{
    /// <summary>Calls neither back when no id is stored: nothing in this build asks for one.</summary>
    void GetTID(Action<string>? onSuccess, Action? onFail);
}
