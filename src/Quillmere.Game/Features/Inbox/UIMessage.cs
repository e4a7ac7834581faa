/*
 * Shows one letter as a row of the inbox and opens it on a tap. Initialize binds the row to its
 * controller and has to run before GetMessageId or HandleButtonClick, which both read the letter
 * through it. It checks the letter's version once and keeps the answer, which settles the stamp,
 * the description and whether a tap opens anything. OnStep keeps only the claimed mark up to date.
 */
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Inbox;

/// <summary>One letter in the list.</summary>
public sealed class UIMessage : UIElement
{
    public SceneObject _newMarkerGameObject = null!;
    public Label _titleLabel = null!;
    public Label _descriptionLabel = null!;
    public Image stamp = null!;

    /// <summary>By <see cref="MessageType"/>; the first is for a letter that can't be opened.</summary>
    public List<Picture> stamps = [];

    public SceneObject claimedMark = null!;

    private IMessageController? _controller;
    private IUIController _uiController = null!;
    private bool _isVersionValid;

    private IMessageData Message => _controller!.MessageData;

    /// <summary>The answer to a claim comes while the list is seen.</summary>
    protected override void OnStep() => claimedMark.Active = _controller is IClaimableMessageController { IsClaimed: true };

    public UIMessage Initialize(IMessageController messageController, IUIController uiController)
    {
        (_controller, _uiController) = (messageController, uiController);
        Open();
        _isVersionValid = Message.IsVersionValid(InboxController.Instance.GetMessageCurrentVersion(Message.MessageType));
        _newMarkerGameObject.Active = !Message.Viewed;
        // The type's number is the index, so the list needs a picture at each number that can come
        // here; a letter of type 2 takes stamps[2], or stamps[0] when its version isn't valid.
        stamp.Picture = stamps[_isVersionValid ? (int)Message.MessageType : 0];
        _titleLabel.ShowLetterText(Message.Title);
        if (_isVersionValid)
            _descriptionLabel.ShowLetterText(Message.Description);
        else
            (_descriptionLabel.RunsFromRight, _descriptionLabel.Text) = (null, ScriptLocalization.Get("Inbox/NeedsUpdate"));
        return this;
    }

    public Guid GetMessageId() => Message.Id;

    public void HandleButtonClick()
    {
        Reports.Info("Clicked");
        if (!_isVersionValid)
        {
            Reports.Info("Need to update you game!");
            return;
        }

        _controller!.OpenMessage(_uiController);
        // Viewed is read again after opening, so the marker goes only if it is set by then.
        _newMarkerGameObject.Active = !Message.Viewed;
    }
}
