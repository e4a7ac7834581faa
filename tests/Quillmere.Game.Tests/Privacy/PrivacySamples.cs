/*
 * Puts the privacy dialogs on screen for the sample stage. Samples name a dialog type, and where
 * needed one option with its value, and pass them to the private Show, which brings up the
 * service's dialogs and swaps the first one for the wanted one. WebPage and
 * AddressThatNothingOpens go round Show and call the web view and the address notice directly. The
 * stage parameter is not read here, since the service is reached through HWServices.
 */
using Quillmere.Devices;
using Quillmere.Online;
using Quillmere.Privacy;
using Quillmere.Services;

namespace Quillmere.Tests.Privacy;

internal static class PrivacySamples
{
    [Sample] public static void Notice(ScreenStage stage) => Show(DialogType.Notice);

    [Sample] public static void Consent(ScreenStage stage) => Show(DialogType.Consent, DialogOptions.SHOW_WITH_ALLOW_DENY, true);

    [Sample]
    public static void ConsentSwitch(ScreenStage stage) =>
        Show(DialogType.Consent, DialogOptions.CONSENT_STATUS, ConsentStatus.ACCEPT);

    [Sample] public static void Settings(ScreenStage stage) => Show(DialogType.PrivacySettings);

    [Sample]
    public static void SettingsOfANewPlayer(ScreenStage stage) =>
        Show(DialogType.PrivacySettings, DialogOptions.SKIP_CONSENT, true);

    [Sample] public static void ShowMyData(ScreenStage stage) => Show(DialogType.ShowMyData, DialogOptions.SHOW_ENTER_EMAIL_ERROR, true);

    [Sample]
    public static void Confirmation(ScreenStage stage) =>
        Show(DialogType.Confirmation, DialogOptions.CONFIRMATION_EMAIL, "a@b.org");

    [Sample] public static void Success(ScreenStage stage) => Show(DialogType.Success);

    [Sample] public static void DeleteMyData(ScreenStage stage) => Show(DialogType.DeleteMyData);

    [Sample] public static void DeleteMyDataConfirmation(ScreenStage stage) => Show(DialogType.DeleteMyDataConfirmation);

    [Sample] public static void DeletedData(ScreenStage stage) => Show(DialogType.DeletedData);

    [Sample] public static void Error(ScreenStage stage) => Show(DialogType.Error, DialogOptions.CONNECTION_ERROR, true);

    [Sample] public static void WebPage(ScreenStage stage) => new WebViewController().OpenUrl("https://example.org/pay/A0000001");

    [Sample]
    public static void AddressThatNothingOpens(ScreenStage stage) => AddressNotice.Show(ServerCvlManager.SupportAddress(email: null));

    private static void Show(DialogType type, DialogOptions option = default, object? value = null)
    {
        // The cast is needed because ShowPrivacyPolicySettings and Dialogs are used through the
        // concrete client type.
        var service = (GDPRClientService)HWServices.GetGDPRService();
        // Has to run before Dialogs is touched: the code below counts on Dialogs being set by
        // then.
        service.ShowPrivacyPolicySettings();
        service.Dialogs!.HideDialog(closeAction: false);
        // Without a value the dialog gets null options and the option argument is dropped; Consent
        // passes one entry, SHOW_WITH_ALLOW_DENY = true.
        service.Dialogs.ShowDialog(type, value is null ? null : new() { [option] = value });
    }
}
