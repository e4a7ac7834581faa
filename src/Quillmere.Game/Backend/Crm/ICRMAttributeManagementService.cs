namespace Quillmere.Backend.Crm;

/// <summary>Keeps what the game wants the server to know of the player.</summary>
public interface ICRMAttributeManagementService
{
    void SetAttribute(string key, string value);
}
