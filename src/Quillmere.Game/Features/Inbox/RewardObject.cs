using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Features.Inbox;

/// <summary>The place of one present in a letter; free while it is hidden.</summary>
public sealed class RewardObject : Component
{
    public Component_View_DrawnObjectIcon _drawnObjectIcon = null!;
    public Label _amountLabel = null!;

    /// <summary>False for a kind that there isn't.</summary>
    public bool Show(string prefabName, string amount)
    {
        (SceneObject.Active, _amountLabel.Text) = (true, amount);
        _drawnObjectIcon.SceneObject.Active = FeatureTexts.KindOf(prefabName) is not null;
        return _drawnObjectIcon.SceneObject.Active && _drawnObjectIcon.Show(prefabName);
    }
}
