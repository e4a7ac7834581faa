using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Features.Inbox;

/// <summary>Tells what is new in a later version, and leads to the store.</summary>
public sealed class UpdateMessagePopup : FeaturePopup
{
    public Label _titleLabel = null!;
    public Label _descriptionLabel = null!;

    private UpdateMessageController? _controller;

    public override PopupType Type => PopupType.Update;

    public void Initialize(UpdateMessageController controller)
    {
        _controller = controller;
        _titleLabel.ShowLetterText(controller.MessageData.Title);
        _descriptionLabel.ShowLetterText(controller.UpdateMessageData.UpdateDescription);
    }

    public void UpdateApp()
    {
        Reports.Info("Update App");
        _controller?.OpenUpdate();
    }
}
