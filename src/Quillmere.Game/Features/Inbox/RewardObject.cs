using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Features.Inbox;

/// <summary>The place of one present in a letter; free while it is hidden.</summary>
public sealed class RewardObject : Component
{
    public Component_View_DrawnObjectIcon _drawnObjectIcon = null!;
    public Label _amountLabel = null!;

    /// <summary>Stands in for a thing that can't be shown.</summary>
    public SceneObject parcel = null!;

    /// <summary>False for a kind that there isn't.</summary>
    public bool Show(string prefabName, string amount)
    {
        (SceneObject.Active, _amountLabel.Text) = (true, amount);
        var isKnown = FeatureTexts.KindOf(prefabName) is not null;
        (_drawnObjectIcon.SceneObject.Active, parcel.Active) = (isKnown, !isKnown);
        return isKnown && _drawnObjectIcon.Show(prefabName);
    }
}
