/*
 * Switches the purchase lock once a random code, shown only in words, has been typed correctly.
 * OnEnable chooses the texts and has DrawCode set a new _code, its words and an empty input.
 * TypeDigit and Erase edit the same field as the keyboard, and TryEnterValidCode compares it with
 * _code.
 */
using System.Linq;
using System.Text;
using Quillmere.Analytics.Vendors;
using Quillmere.Economy;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Interface;

/// <summary>Locks or unlocks purchases for whoever can read: four digits are spelled out, and have to be typed.</summary>
public sealed class Modal_NoPurchaseModeToggle : ClosingDialog
{
    private const int CodeLength = 4;

    public Label m_headerLabel = null!;
    public Label m_bodyLabel = null!;
    public Label m_codeLabel = null!;
    public TextField m_input = null!;

    /// <summary>Shows what is typed in the digits of the language.</summary>
    public Label m_inputLabel = null!;

    /// <summary>
    /// Kept as text, so that leading zeros count.
    /// </summary>
    private string _code = "-1";

    public void ChangeInput() => m_inputLabel.Text = CPRConverter.GetNumberByLocalize(m_input.Text);

    /// <summary>A key on the screen.</summary>
    public void TypeDigit(int digit) => Type(m_input.Text + (char)('0' + digit));

    /// <summary>
    /// Cutting a character off an empty text would throw, hence the check.
    /// </summary>
    public void Erase() => Type(m_input.Text.Length > 0 ? m_input.Text[..^1] : "");

    public void TryEnterValidCode()
    {
        // Spaces are dropped and digits of any script become 0 to 9, so "٤ 2" reads as "42". Runes
        // are used because some digits take two chars.
        if (string.Concat(m_input.Text.EnumerateRunes().Where(static c => c.Value != ' ').Select(ValueOf)) == _code)
        {
            Switch(on: Game.CanMakePurchase);
        }
        else
        {
            m_bodyLabel.Text = ScriptLocalization.Get("Script/NoPurchaseMode_IncorrectCode");
        }

        // Runs after a right and a wrong try alike, so a code serves for one try only.
        DrawCode();
    }

    public void ClosePressed() => Hide();

    protected override void OnCreate() => (m_input.Changed, m_input.Submitted) = (_ => ChangeInput(), _ => TryEnterValidCode());

    protected override void OnEnable()
    {
        // Has to ask the same question as TryEnterValidCode, or the texts would announce the
        // opposite of what the code does.
        var locks = Game.CanMakePurchase;
        m_headerLabel.Text = ScriptLocalization.Get(locks ? "Script/NoPurchaseMode_Enable" : "Script/NoPurchaseMode_Disable");
        m_bodyLabel.Text = ScriptLocalization.Get(
            locks ? "Script/Dialog_NoPurchaseMode_Directions_Enable" : "Script/Dialog_NoPurchaseMode_Directions_Disable");
        DrawCode();
    }

    protected override void OnStart() => m_input.TakeFocus();

    /// <summary>A digit of any script as one from 0 to 9, and anything else as it is.</summary>
    private static string ValueOf(Rune typed) => Rune.IsDigit(typed) ? $"{Rune.GetNumericValue(typed)}" : typed.ToString();

    private static void Switch(bool on)
    {
        // Set first, because the buttons are then refreshed for the current mode.
        Game.NoPurchaseModeOn = on;
        Component_View_PremiumPurchaseButton.UpdateStatusForCurrentNoPurchaseMode();
        if (on)
            Notices.Tell("Script/Dialog_EnableNoPurchaseMode_Title", "Script/Dialog_EnableNoPurchaseMode_Body", PopupAdditionMode.REPLACE);
        else
            Notices.Tell(
                "Script/Dialog_DisableNoPurchaseMode_Title", "Script/Dialog_DisableNoPurchaseMode_Body", PopupAdditionMode.REPLACE);
        Track.SettingChanged("Child Mode", on);
        Modal_Settings.PlayToggleSound(!on); // it is the purchases that go off
        HWSaveLoad.SaveSoon();
    }

    private void DrawCode()
    {
        // Digits are drawn one by one, so they may repeat.
        _code = string.Concat(Enumerable.Range(0, CodeLength).Select(static _ => Globals.RandomInt(0, 9)));
        // Joined pair by pair: for 3071 the words for 3 and 0, then that result with 7, then with
        // 1.
        m_codeLabel.Text = _code.Select(static digit => ScriptLocalization.Get($"Script/Number_{digit}"))
            .Aggregate(static (words, next) => Digits.InReadingOrder(words, next));
        Type("");
    }

    private void Type(string text)
    {
        m_input.Text = text;
        m_input.TakeFocus();
    }
}
