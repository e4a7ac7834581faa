namespace Quillmere.Backend.Crm;

/// <summary>The groups that marketing counts the player among.</summary>
public interface ICRMUserSegmentationService
{
    void FetchUserSegments(Action successCallback, Action errorCallback);

    /// <summary>Those of the last answer.</summary>
    List<string> GetUserSegments();
}
