/*
 * Tells the player of a season's start, its lock, its absence or a reward in four separate popups;
 * the two that lead on dismiss themselves before they open what follows.
 */
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.CampAndChill;

/// <summary>Welcomes the player to a season.</summary>
public sealed class CampAndChillPreviewPopup : FeaturePopup
{
    public Countdown timer = null!;

    public override PopupType Type => PopupType.CampAndChillPreview;

    /// <summary>
    /// RunTo writes the label at once, so the time is right before the next step.
    /// </summary>
    public void Initialize(DateTime end) => timer.RunTo(end);

    public void Start()
    {
        Dismiss();
        CampAndChillManager.Instance.OpenCampAndChill();
    }
}

/// <summary>Leads to the eggs, from which dragon power comes.</summary>
public sealed class LockCampAndChillPopup : PowerLockPopup
{
    public override PopupType Type => PopupType.CampAndChillLock;

    public void ShowEggs()
    {
        Dismiss();
        // The shop is shown first, and only then turned to its eggs.
        InLevel_UIEventHandler.Instance.ShowUberShop();
        InLevel_UIEventHandler.Instance.UberShop.ShowEggShop();
    }
}

/// <summary>Between two seasons.</summary>
public sealed class NoCampAndChillPopup : FeaturePopup
{
    public override PopupType Type => PopupType.NoCampAndChill;
}

/// <summary>Shows what a finished step has given.</summary>
public sealed class ShowRewardItemPopup : FeaturePopup
{
    public Component_View_DrawnObjectIcon rewardIcon = null!;
    public Label body = null!;

    public override PopupType Type => PopupType.ShowRewardItem;

    public void Initialize(string prefabName)
    {
        rewardIcon.Show(prefabName);
        // The amount is a fixed 1, since only the prefab's name is handed in.
        body.Text = ScriptLocalization.Format("Script/Event_Reward_Description1", FeatureTexts.NameOf(prefabName), 1);
    }
}
