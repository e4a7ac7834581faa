/*
 * Offers more time at the price and length that HWChallengeLevelController names, and passes the
 * player's answer to the callbacks of its definition. InitFromDefinition fills the labels and
 * makes a tap outside count as a cancel. OnConfirm and OnCancel both go through Answer, which
 * forgets the definition, hides the dialog and only then calls back.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Offers more time for a challenge.</summary>
public sealed class Component_View_ModalBuyTime : ClosingDialog, IModalDialog
{
    public Label TimeAddedLabel = null!;
    public Label GemCostLabel = null!;

    /// <summary>In the middle of the button, when there is no gem beside it.</summary>
    public Label GemCostLabel2 = null!;

    public SceneObject SpecialFreeBadge = null!;
    public SceneObject GemSprite = null!;

    private ModalDialogDefinition? _definition;

    public static string DescribeTime(int seconds)
    {
        var (minutes, rest) = Math.DivRem(seconds, 60);
        // 45 seconds take the first term, 90 the second, 60 the third and 120 the last.
        var term = minutes == 0 ? "Script/GetTime_HowMuch"
            : rest != 0 ? "Script/GetTime_HowMuch_MinutesSeconds"
            : minutes == 1 ? "Script/GetTime_HowMuch_JustMinute"
            : "Script/GetTime_HowMuch_JustMinutes";
        // Under a minute the first number is the seconds, as there are no minutes to tell: 45
        // gives 45 and 45, while 90 gives 1 and 30.
        return ScriptLocalization.Fill(term, Digits.Of(minutes == 0 ? rest : minutes), Digits.Of(rest));
    }

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        _definition = def;
        var challenge = HWChallengeLevelController.Instance;
        var cost = challenge.GetTimeBoostCost();
        // A price of 0 shows the badge and the label in the middle; any higher price shows the gem
        // with the label beside it.
        SpecialFreeBadge.Active = GemCostLabel2.SceneObject.Active = cost == 0;
        GemSprite.Active = GemCostLabel.SceneObject.Active = cost > 0;
        GemCostLabel2.Text = GemCostLabel.Text = cost > 0 ? Digits.Of(cost) : ScriptLocalization.Get("Free");
        TimeAddedLabel.Text = DescribeTime((int)challenge.GetTimeAwarded());
        Get<Component_View_CloseWithExternalTap>()?.Event_ToCallWhenHideIsActivated = OnCancel;
    }

    /// <summary>
    /// The callback is read before Answer clears the definition, so a second press finds none and
    /// only hides again.
    /// </summary>
    public void OnConfirm() => Answer(_definition?.ConfirmCallback);

    public void OnCancel() => Answer(_definition?.CloseCallback);

    /// <summary>Goes first: a dialog that the answer opens would else bring this one back when it closes.</summary>
    private void Answer(Action? answer)
    {
        _definition = null;
        Hide();
        answer?.Invoke();
    }
}
