/*
 * Puts the player's options on screen as switches and hands each change to whichever class holds
 * the value; the dialog keeps no copy of its own. ShowSwitches copies the current values into the
 * switches, and the handlers write them back, mostly through Changed, which reports the change and
 * plays a sound. A few values also go to Preferences at once, through Remember, while OnDisable
 * asks for the general save. Questions and choosers are stacked above this dialog, which stays
 * open beneath them.
 */
using Quillmere.Analytics.Vendors;
using Quillmere.Devices;
using Quillmere.Effects;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Interface;

/// <summary>
/// The settings. Every switch belongs to another part of the game; this screen shows them, and saves them when it closes, most in
/// <see cref="SaveData_Settings"/>.
/// </summary>
public sealed partial class Modal_Settings : ClosingDialog, IModalDialog
{
    public ToggleButton m_soundToggle = null!;
    public ToggleButton m_musicToggle = null!;
    public ToggleButton m_dataToggle = null!;
    public ToggleButton m_tutorialToggle = null!;
    public ToggleButton m_noPurchaseModeToggle = null!;
    public ToggleButton m_tapConfirmToggle = null!;
    public ToggleButton m_notificationsToggle = null!;
    public ToggleButton m_campAutonomyToggle = null!;
    public ToggleButton m_campMergeRequiresOverlapToggle = null!;
    public ToggleButton m_campAllowChainReactionsToggle = null!;
    public ToggleButton m_preferMerge5 = null!;
    public Label m_languageButtonLabel = null!;
    public Label m_versionLabel = null!;
    public Label m_userID = null!;

    private static AudioManager Audio => AudioManager.Instance;

    public static void Open() => Stack("ModalSettings");

    public static void PlayToggleSound(bool on) => Audio.Play(on ? Audio.SFX_OptionToggleOn : Audio.SFX_OptionToggleOff);

    /// <summary>
    /// Reads nothing from the definition: the language name and the switches come from the state of
    /// the game. OnEnable sets the switches as well, so they are right whichever of the two runs
    /// last.
    /// </summary>
    public void InitFromDefinition(ModalDialogDefinition def)
    {
        m_languageButtonLabel.Text = LanguageManager.GetCurrentLanguageName();
        ShowSwitches();
    }

    public void Event_Done() => Hide();

    /// <summary>
    /// The argument is an assignment, so the sound is switched before Changed runs, and the click
    /// of the switch is asked for under the new setting. The handlers below use the same form.
    /// </summary>
    public void Event_SoundToggled() => Changed("Sounds", Audio.IsSoundOn = m_soundToggle.isOn);

    public void Event_MusicToggled()
    {
        MusicManager.Instance.MusicToggled(m_musicToggle.isOn);
        Changed("Music", m_musicToggle.isOn);
    }

    public void Event_TapConfirmToggled() => Changed("TapConfirm", Game.TapConfirmSettingOn = m_tapConfirmToggle.isOn);

    public void Event_CampAutonomyToggled() => Changed("CampAutonomy", Game.CampAutonomyOn = m_campAutonomyToggle.isOn);

    /// <summary>
    /// The third argument makes Changed write the value to Preferences too. It is a key of its own,
    /// apart from the name that is reported; with another key, the value stored earlier would no
    /// longer be found.
    /// </summary>
    public void Event_CampMergeOverlapToggled() => Changed(
        "CampMergeOverlapToggle", Game.CampMergeRequiresOverlapToInitiate = m_campMergeRequiresOverlapToggle.isOn, "m_CampMergeOverlap");

    public void Event_CampAllowChainReactionsToggled() => Changed(
        "CampAllowChainReactionsToggle", Game.CampAllowChainReactions = m_campAllowChainReactionsToggle.isOn, "m_CampAllowChainReactions");

    public void Event_PreferMerge5Toggled() =>
        Changed("PreferMerge5", Game.PreferDragonMerge5 = m_preferMerge5.isOn, SaveData_Settings.PreferDragonMerge5Key);

    /// <summary>
    /// Has its own call for tracking, so it does not go through Changed and has to play the sound
    /// and store the preference itself.
    /// </summary>
    public void Event_TutorialToggled()
    {
        var on = Game.TutorialOn = m_tutorialToggle.isOn;
        Track.TutorialSettingChanged(on);
        PlayToggleSound(on);
        Remember("m_TutorialToggle", on);
    }

    /// <summary>
    /// Flips the stored value and does not read the switch, which is then turned to match: if
    /// notifications were on, false is assigned and the switch turns off.
    /// </summary>
    public void Event_NotificationsTogglePressed() =>
        m_notificationsToggle.Turn(NativeRefral.IsNotification = !NativeRefral.IsNotification);

    /// <summary>
    /// Only opens the dialog for this mode; the position of the switch is not read. The next
    /// ShowSwitches sets it to whatever Game.NoPurchaseModeOn says by then.
    /// </summary>
    public void Event_NoPurchaseModeToggled() => PopupManager.Show("ModalChildMode", PopupAdditionMode.STACK);

    public void Event_BatterySettingsTapped() => Stack("ModalBattery");

    public void Event_LanguageTapped() => Stack("ModalLanguageChooser");

    /// <summary>For a list that drops down, in place of the chooser.</summary>
    public void Event_LanguageValueChanged(string languageName)
    {
        LanguageManager.PlayerSelectedNewLanguage(languageName);
        // Read after the change, so that the label names the new language.
        m_languageButtonLabel.Text = LanguageManager.GetCurrentLanguageName();
        Audio.Play(Audio.SFX_OtherSettingTriggered);
    }

    /// <summary>
    /// Green is the way back here and does nothing; red is the answer that resets.
    /// </summary>
    public void Event_ResetTutorialTapped() => Notices.Ask("Script/Button_ResetTutorialQuestion", "Script/Dialog_ResetTutorial_Body",
        green: ("Script/Button_Cancel", null), red: ("Script/Button_ResetTutorial", ResetTutorial_Confirmed));

    /// <summary>
    /// The labels depend on the present state, the callbacks do not. With metrics on, green reads
    /// KeepOn and red TurnOff; with metrics off, green reads TurnOn and red KeepOff. Green thus
    /// means on and red means off in both cases, and each callback returns early if that is already
    /// so.
    /// </summary>
    public void Event_DataButtonPressed()
    {
        var on = Track.Enabled;
        var state = Digits.InReadingOrder(Text("Script/Setting_YourCurrent"), Text(on ? "Script/OnCaps" : "Script/OffCaps"));
        PopupManager.Show(
            ModalGeneric2ButtonDefinition.Presets.Simple2Button(
                Text("Script/Label_Metrics"), $"{Text("Script/Setting_DataBody")}\n{state}",
                Text(on ? "Script/KeepOn" : "Script/TurnOn"), Text(on ? "Script/TurnOff" : "Script/KeepOff"),
                Analytics_GreenButtonPressed, Analytics_RedButtonPressed,
                closedCallback: null, closeWithExternalTap: true, obscureScreen: false),
            PopupAdditionMode.STACK);
    }

    protected override void OnEnable()
    {
        ShowSwitches();
        ShowWaysOut();
        m_versionLabel.Text = $"version:{HWApp.AppVersion} bn:{HWApp.AppBuildNumber}";
        // The user service is asked only once the services are ready; until then the label is
        // empty.
        m_userID.Text = HWServices.isReady ? HWServices.GetUserService().GetUserID() : "";
    }

    protected override void OnDisable()
    {
        // However the dialog comes to be disabled, a save is asked for, unless there is no game or
        // the game or the stage is already ending.
        if (Game.Instance is not null && !Game.IsShuttingDown && !Stage.IsEnding)
            HWSaveLoad.SaveSoon();
    }

    private static string Text([Names(ContentKind.Texts)] string term) => ScriptLocalization.Get(term);

    /// <summary>
    /// Opens a dialog above those that are showing and turns off closing by a tap outside it, which
    /// the question about metrics allows.
    /// </summary>
    private static void Stack([Names(ContentKind.Templates)] string template) =>
        PopupManager.Show(ModalDialogDefinition.Create(template).SetExternalTapClose(false), PopupAdditionMode.STACK);

    /// <summary>
    /// Does not set anything itself: the caller has already applied the value. Without a preference
    /// key, nothing is written to Preferences here.
    /// </summary>
    private static void Changed(string setting, bool on, string? preference = null)
    {
        Track.SettingChanged(setting, on);
        PlayToggleSound(on);
        if (preference is not null)
            Remember(preference, on);
    }

    private static void Remember(string preference, bool on)
    {
        // Stored as 1 or 0, and saved at once, without waiting for the dialog to close.
        Preferences.Current.SetInt(preference, on ? 1 : 0);
        Preferences.Current.Save();
    }

    private static void ResetTutorial_Confirmed()
    {
        // The reset also turns the tutorial on, even if the player had switched it off. Progress
        // is then cleared by two calls, one to the tips and one to the save code.
        Game.TutorialOn = true;
        TomeTip.ResetAllProgress();
        HWSaveLoad.ClearTutorialData();
        Notices.Tell("Script/SuccessExclamation", "Script/Dialog_ResetTutorialSuccess_Body");
        Track.ResetTutorial();
        Audio.Play(Audio.SFX_OtherSettingTriggered);
    }

    private static void Analytics_GreenButtonPressed()
    {
        if (Track.Enabled)
            return;

        // Enabled before Changed, so that the report of this change is made with tracking already
        // on.
        Track.Enable();
        Changed("Metrics", on: true);
        TellOfMetrics("Script/Setting_Data_NowOn_Part1", "Script/Setting_Data_NowOn_Part2");
    }

    private static void Analytics_RedButtonPressed()
    {
        if (!Track.Enabled)
            return;

        Changed("Metrics", on: false); // the last thing that is told
        Track.Disable();
        TellOfMetrics("Script/Setting_Data_NowOff_Part1", "Script/Setting_Data_NowOff_Part2");
    }

    /// <summary>
    /// Joins the two texts with a line break into one notice, which has a single button.
    /// </summary>
    private static void TellOfMetrics(string first, string second) => PopupManager.Show(
        ModalGeneric1ButtonDefinition.Presets.Simple1Button(Text("Script/Setting_Changed"), $"{Text(first)}\n{Text(second)}"),
        PopupAdditionMode.STACK);

    private void ShowSwitches()
    {
        m_soundToggle.Turn(Audio.IsSoundOn);
        m_musicToggle.Turn(MusicManager.Instance.IsMusicOn);
        m_dataToggle.Turn(Track.Enabled);
        m_tutorialToggle.Turn(Game.TutorialOn);
        m_noPurchaseModeToggle.Turn(Game.NoPurchaseModeOn);
        m_tapConfirmToggle.Turn(Game.TapConfirmSettingOn);
        m_notificationsToggle.Turn(NativeRefral.IsNotification);
        // The parent is switched, not the toggle alone, so that whatever stands beside it in the
        // row goes too. The toggle therefore has to have a parent in the scene.
        m_notificationsToggle.SceneObject.Parent!.Active = Device.Current.Notifications.CanShow;
        m_campAutonomyToggle.Turn(Game.CampAutonomyOn);
        m_campMergeRequiresOverlapToggle.Turn(Game.CampMergeRequiresOverlapToInitiate);
        m_campAllowChainReactionsToggle.Turn(Game.CampAllowChainReactions);
        m_preferMerge5.Turn(Game.PreferDragonMerge5);
    }
}
