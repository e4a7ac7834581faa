namespace Quillmere.Backend.AbTests;

/// <summary>The way to the test platform. Both handlers also get the answer as it came.</summary>
public interface IABTestAPIAdapter
{
    void Register(RegisterRequest request, Action<RegisterResponse?, string?> onSuccess, Action<ErrorResponse, string?> onError);

    void NotifyStatus(
        NotifyStatusRequest request, Action<NotifyStatusResponse?, string?> onSuccess, Action<ErrorResponse, string?> onError);

    void GetTestStatus(
        GetTestStatusRequest request, Action<GetTestStatusResponse?, string?> onSuccess, Action<ErrorResponse, string?> onError);
}
