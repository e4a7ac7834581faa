/*
 * Matches the cards laid out in the popup with the capsules of the season by type, hides the cards
 * without a match and fills the others.
 */
using Quillmere.Interface;

namespace Quillmere.Features.CampAndChill;

/// <summary>A card for each kind of capsule.</summary>
public sealed class CampAndChillCapsulesPopup : FeaturePopup
{
    public List<CapsuleUI> capsules = [];

    public override PopupType Type => PopupType.Capsules;

    public void Initialize(CampAndChillData data)
    {
        foreach (var card in capsules)
        {
            // Find gives null when the season lacks this type, and the first match if there are
            // several.
            var capsule = data.Capsules.Find(capsule => capsule.Type == card.type);
            card.SceneObject.Active = capsule is not null;
            if (capsule is not null)
                card.Initialize(capsule);
        }
    }
}
