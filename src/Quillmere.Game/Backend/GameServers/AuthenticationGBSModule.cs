/*
 * Authentication is a RemoteModule whose adapter does the signing in, while this class reports the
 * outcome twice: to the caller's callback and as a global event. Its IsAuthenticated is what
 * Guarded in the other modules reads, through GameBackend. Awake has to run first, since it makes
 * the adapter.
 */
using Quillmere.Services.Events;

namespace Quillmere.Backend.GameServers;

public interface IAuthenticationRemoteAdapter
{
    bool IsAuthenticated { get; }

    void Authenticate(Action onSuccess, Action<GameBackendServiceException> onError);

    /// <summary>The answer to an inactive player gives the reason.</summary>
    void IsPlayerActive(Action<bool, string?> onSuccess, Action<GameBackendServiceException> onError);
}

/// <summary>Signs the player in; all other modules wait for that.</summary>
public sealed class AuthenticationGBSModule()
    : RemoteModule<IAuthenticationRemoteAdapter>("Authentication", AuthenticationRemoteAdapterFactory.GetAuthenticationAdapter)
{
    public const string SuccessEvent = "hwevent-gbs-auth-success";
    public const string ErrorEvent = "hwevent-gbs-auth-error";

    public bool IsAuthenticated => Adapter?.IsAuthenticated == true;

    public void Authenticate(Action onSuccess, Action<GameBackendServiceException> onError) => Required(onError)?.Authenticate(
        () =>
        {
            // The caller's callback runs before the event, so listeners find its work done; if it
            // throws, no event is sent.
            onSuccess();
            EventDispatcher.DispatchEvent(SuccessEvent);
        },
        error =>
        {
            onError(error);
            EventDispatcher.DispatchEvent(ErrorEvent);
        });

    public void IsPlayerActive(Action<bool, string?> onSuccess, Action<GameBackendServiceException> onError) =>
        Required(onError)?.IsPlayerActive(onSuccess, onError);

    /// <summary>
    /// Used in place of Guarded, which demands a signed-in player and would refuse the very call
    /// that signs in.
    /// </summary>
    private IAuthenticationRemoteAdapter? Required(Action<GameBackendServiceException> onError)
    {
        if (Adapter is null)
            onError(new GameBackendServiceException("Authentication adapter is not set. Try again later."));
        return Adapter;
    }
}
