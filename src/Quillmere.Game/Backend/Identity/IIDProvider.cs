namespace Quillmere.Backend.Identity;

/// <summary>Brings an identity of its own kind.</summary>
public interface IIDProvider
{
    string GetIDKey();

    string GetID();
}
