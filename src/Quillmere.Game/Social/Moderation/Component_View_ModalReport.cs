/*
 * Lets the player pick a reason, describe it and send a report. OnCreate builds one row for each
 * reason, and a tapped row hands its id back through a callback into selectedReason. The text
 * field feeds reportReasonDetail, which decides whether the report button can be used. Sending
 * shows the thanks, submits the report and closes the form.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Social;

/// <summary>The form for a report: a reason, and a few words.</summary>
public sealed class Component_View_ModalReport : ModerationDialog
{
    public Template reasonTemplate = null!;
    public SceneObject reasons = null!;
    public Label reportLabel = null!;
    public TextField detailInput = null!;
    public Button reportButton = null!;

    private HWUserModel _friend = new();

    public string selectedReason { get; private set; } = "";

    public string reportReasonDetail { get; private set; } = "";

    protected override void OnCreate()
    {
        var all = FriendManager.GetReportReasons();
        // The first reason is chosen from the start, so a report has one even if no row is tapped.
        // It must be set before the loop, which compares with it to switch on the matching toggle,
        // and the list must not be empty.
        selectedReason = all[0].id;
        foreach (var reason in all)
            reasonTemplate.Create(reasons).Get<Component_View_FriendReportReason>()!
                .Init(reason.id == selectedReason, reason.id, FriendReportManager.GetReasonLocalizationKey(reason), OnReportReasonClicked);
        detailInput.Changed += OnReasonDetailChanged;
    }

    public override void InitFromDefinition(ModalDialogDefinition def)
    {
        _friend = ((ModalReportDefinition)def).friend;
        // The name is cut to 24 characters and then prepared for markup, because it goes between
        // colour tags in the next text.
        var name = PlayerText.ForMarkup(SocialWidgets.Short(_friend.UserName));
        reportLabel.Text = ScriptLocalization.Fill("Script/Report_Desc", $"[c][851205]{name}[-][/c]");
        detailInput.placeholder?.ShowTerm("Dialogs/Report_Detail_Placeholder");
        // Called directly to clear the old detail and disable the button, whether or not setting
        // the text raises Changed.
        OnReasonDetailChanged(detailInput.Text = "");
    }

    /// <summary>
    /// At least one character other than a space is needed: "   " leaves the button off, " a" turns
    /// it on.
    /// </summary>
    public void ToggleReportButton() => reportButton.IsUsable = reportReasonDetail.AsSpan().ContainsAnyExcept(' ');

    public void OnReasonDetailChanged(string detail)
    {
        reportReasonDetail = detail;
        ToggleReportButton();
    }

    public void OnReportReasonClicked(string id) => selectedReason = id;

    /// <summary>The player is thanked whatever the server says.</summary>
    public void OnReportUserClicked()
    {
        if (reportReasonDetail.Length == 0)
            return;

        PopupManager.Show("Modal_ReportOkay", PopupAdditionMode.STACK);
        var reason = new ReportReason(selectedReason, selectedReason, reportReasonDetail);
        FriendManager.SubmitReport(_friend.UserId ?? "", reason, LocalizeDetect.Instance.LanguageId);
        // The form may have been opened from that dialog, which shouldn't come back after the
        // report.
        PopupManager.RemoveFromQueue("Modal_BlockOrReport");
        OnExitClicked();
    }

    public override void OnExitClicked()
    {
        base.OnExitClicked();
        PopupManager.RemoveFromQueue("Modal_Report");
    }
}

/// <summary>One of the reasons in that form.</summary>
public sealed class Component_View_FriendReportReason : Component
{
    public Label reasonLabel = null!;

    private Action<string>? _onReportReasonClicked;
    private string _reason = "";

    /// <summary>The key may be a term or the words themselves.</summary>
    public void Init(bool selectedByDefault, string reason, string localizationKey, Action<string> onReportReasonClicked)
    {
        (_reason, _onReportReasonClicked) = (reason, onReportReasonClicked);
        // Without a matching term the key itself is shown.
        reasonLabel.Text = ScriptLocalization.Find(localizationKey) ?? localizationKey;
        Get<Toggle>()?.IsOn = selectedByDefault;
    }

    public void OnReasonClicked()
    {
        _onReportReasonClicked?.Invoke(_reason);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Friend_ShowHideFriend);
    }
}

/// <summary>The thanks for a report.</summary>
public sealed class Component_View_ModalReportOkay : ModerationDialog
{
    public override void OnExitClicked()
    {
        // The same name under which the report form shows this dialog; the two must stay alike.
        PopupManager.RemoveFromQueue("Modal_ReportOkay");
        base.OnExitClicked();
    }
}
