namespace Quillmere.Backend.GameServers;

/// <summary>Texts by key. The forms with a namespace take <see cref="Namespace"/> when they are given none; the others ignore it.</summary>
public interface IPersistencyRemoteAdapter
{
    string? Namespace { get; set; }

    /// <summary>Answers with the key and its value, if it has one.</summary>
    void GetData(string key, Action<string, string?> onSuccess, Action<GameBackendServiceException> onError);

    /// <summary>Answers with the namespace, the key and its value.</summary>
    void GetData(string key, string? space, Action<string?, string, string?> onSuccess, Action<GameBackendServiceException> onError);

    void SetData(string key, string value, Action onSuccess, Action<GameBackendServiceException> onError);

    void SetData(string key, string value, string? space, Action onSuccess, Action<GameBackendServiceException> onError);

    void SetDataPartially(string key, string value, Action onSuccess, Action<GameBackendServiceException> onError);

    void SetDataPartially(string key, string value, string? space, Action onSuccess, Action<GameBackendServiceException> onError);

    void ClearData(string key, Action onSuccess, Action<GameBackendServiceException> onError);

    void ClearData(string key, string? space, Action onSuccess, Action<GameBackendServiceException> onError);
}
