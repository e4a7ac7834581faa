/*
 * Runs two dialog flows, one for a copy of the player's data and one for its deletion. Handlers
 * first test the connection where they need it, then either show the next dialog or send a request
 * through Ask. For a copy, the address goes out first and then the mailed code; for a deletion,
 * the player confirms twice before the request is sent. Ask shows the loading sign and lets the
 * first of answer, error and timeout decide which dialog follows.
 */
using Quillmere.Engine;
using Quillmere.Services.Rest;
using static Quillmere.Privacy.GDPRClientServiceConsts;

namespace Quillmere.Privacy;

// The player asks for a copy of the data, or for its deletion.
public sealed partial class GDPRClientService
{
    private const string ShowMyData = "show_my_data";
    private const string DeleteMyData = "delete_my_data";
    private const float SecondsUntilEnd = 10;

    private void OnShowMyDataRequest()
    {
        if (!ConnectionErrorOccured())
            ShowNext(DialogType.ShowMyData);
    }

    private void OnShowMyData(string email)
    {
        if (ConnectionErrorOccured())
            return;

        Ask(Adapter.ShowPersonalDataRequest, new ShowPersonalDataRequestRESTRequest { Email = email }, _ => AskForCode(email));
        // Counts the submission, whatever the server answers; in the deletion, "confirm_second" is
        // counted only after the server's success.
        Funnel(ShowMyData, "submit_email");
    }

    /// <summary>Without an address, the server may know the one that the code went to.</summary>
    private void OnRequestCode(string? email)
    {
        Funnel(ShowMyData, "enter_code");
        if (!string.IsNullOrEmpty(email))
        {
            AskForCode(email);
            return;
        }

        Ask(Adapter.GetUserData, new GetUserDataRESTRequest(), response =>
        {
            // TextOf gives an empty text for a missing key, so an unknown address leads back to
            // the address dialog with an error. A missing or unreadable "emailIsVerified" counts
            // as not verified and leads to the code dialog.
            if (response is not UserDataResponse known || known.TextOf("email").Length == 0)
                ShowNext(DialogType.ShowMyData, new() { [DialogOptions.SHOW_ENTER_EMAIL_ERROR] = true });
            else if (bool.TryParse(known.TextOf("emailIsVerified"), out var isVerified) && isVerified)
                ShowNext(DialogType.Success);
            else
                AskForCode(known.TextOf("email"));
        });
    }

    private void AskForCode(string email) => ShowNext(DialogType.Confirmation, new() { [DialogOptions.CONFIRMATION_EMAIL] = email });

    private void OnConfirmation(string email, string code)
    {
        if (ConnectionErrorOccured())
            return;

        var request = new VerifyEmailForShowPersonalDataRESTRequest { Email = email, EmailVerificationCode = code };
        Ask(Adapter.VerifyEmailForShowPersonalData, request, _ => ShowNext(DialogType.Success));
        Funnel(ShowMyData, "submit_code");
    }

    private void OnRequestNewCode(string email)
    {
        // Sends nothing itself, but goes back to the dialog that OnShowMyDataRequest opens.
        Funnel(ShowMyData, "request_new_code");
        ShowNext(DialogType.ShowMyData);
    }

    private void OnDeleteDataRequest(bool confirmed)
    {
        if (!confirmed || ConnectionErrorOccured())
            return;

        Funnel(DeleteMyData, "confirm_first");
        ShowNext(DialogType.DeleteMyDataConfirmation);
    }

    private void OnDeleteDataConfirmedRequest(bool confirmed)
    {
        if (!confirmed || ConnectionErrorOccured())
            return;

        Ask(Adapter.DeletePersonalDataRequest, new DeletePersonalDataRequestRESTRequest(), _ =>
        {
            // Runs only once the server has confirmed, so a failed deletion leaves the stored
            // answers as they were. Both values are flushed at once because the game is about to
            // end.
            persistenceService.SetBool(PERSISTENCY__TERMS_STATUS, false, flush: true);
            persistenceService.SetInt(PERSISTENCY__CONSENT_STATUS, (int)ConsentStatus.NO_RESPONSE, flush: true);
            Funnel(DeleteMyData, "confirm_second");
            OnDeleteDataFromDevice?.Invoke();
            // Ends the game after ten seconds of game time even if the player never answers the
            // last dialog; OnDeletedDataRequest ends it sooner.
            After(Wait.Seconds(SecondsUntilEnd), Stage.Current.End);
            ShowNext(DialogType.DeletedData);
        });
    }

    private void OnDeletedDataRequest()
    {
        if (ConnectionErrorOccured())
            return;

        Funnel(DeleteMyData, "ok");
        Stage.Current.End();
    }

    /// <summary>
    /// The player waits for the answer, but not for ever: silence is an error. What comes after that counts for nothing, or a deletion that
    /// has failed would take the game from somebody who plays on.
    /// </summary>
    private void Ask<T>(Action<T, InternalPostStatusSuccessHandler, InternalAPIErrorHandler> send, T request,
        Action<HWRESTBaseResponse> success)
        where T : AcceptToSRESTRequest
    {
        var isOver = false;
        Dialogs?.ShowLoading();
        // Unscaled time, so the limit also runs out while the game stands still.
        After(Wait.UnscaledSeconds(HarrowickGDPRClientAPIAdapter.TimeoutSeconds), Fail);
        send(Fill(request), (response, _) => End(() => success(response)), (_, _) => Fail());

        void Fail() => End(() => ShowNext(DialogType.Error));

        void End(Action outcome)
        {
            if (isOver)
                return;

            // Set before the outcome runs, so a second call returns above: after a timeout at 20
            // seconds, an answer at 21 does nothing.
            isOver = true;
            outcome();
            After(Wait.NextFrame, () => Dialogs?.HideLoading()); // behind the dialog that follows
        }
    }
}
