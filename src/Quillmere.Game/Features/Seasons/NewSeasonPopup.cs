/*
 * Leads from the welcome to the rewards: Confirm closes this popup, and SeasonManager opens the
 * season at the active step.
 */
using Quillmere.Interface;

namespace Quillmere.Features.Seasons;

/// <summary>Welcomes the player to a season.</summary>
public sealed class NewSeasonPopup : FeaturePopup
{
    public override PopupType Type => PopupType.NewSeason;

    public void Confirm()
    {
        Dismiss();
        SeasonManager.Instance.OpenSeason(setPanelPos: true);
    }
}
