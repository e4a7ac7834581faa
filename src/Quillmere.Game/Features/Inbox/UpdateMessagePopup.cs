using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Market;

namespace Quillmere.Features.Inbox;

/// <summary>Tells what is new in a later version, and leads to the store.</summary>
public sealed class UpdateMessagePopup : FeaturePopup
{
    public Label _titleLabel = null!;
    public Label _descriptionLabel = null!;
    public SceneObject _updateButton = null!;

    /// <summary>Takes its place in a game without a store.</summary>
    public SceneObject okay = null!;

    private UpdateMessageController? _controller;

    public override PopupType Type => PopupType.Update;

    public void Initialize(UpdateMessageController controller)
    {
        _controller = controller;
        (_updateButton.Active, okay.Active) = (Billing.HasStore, !Billing.HasStore);
        _titleLabel.ShowLetterText(controller.MessageData.Title);
        _descriptionLabel.ShowLetterText(controller.UpdateMessageData.UpdateDescription);
    }

    public void UpdateApp()
    {
        Reports.Info("Update App");
        _controller?.OpenUpdate();
    }
}
