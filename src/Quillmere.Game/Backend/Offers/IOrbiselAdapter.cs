namespace Quillmere.Backend.Offers;

/// <summary>Asks Tellurant's platform, which hands out offers and events.</summary>
public interface IOrbiselAdapter
{
    /// <summary>Both handlers get the id back, and the answer as it came.</summary>
    void GetAssignments(
        string id,
        string tid,
        OrbiselGetAssignmetsRequest request,
        Action<string, OrbiselGetAssignmentsResponse, string?> onSuccess,
        Action<string, OrbiselErrorResponse, string?> onError);
}
