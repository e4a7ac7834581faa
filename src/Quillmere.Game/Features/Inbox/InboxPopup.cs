/*
 * Lists the unexpired letters as rows and keeps those rows for reuse. Each OnEnable starts a
 * refresh, and rows already in view stay there until the letters arrive. Then all rows are closed,
 * each listed letter gets its old row back or a new one, and the grid is arranged again.
 */
using System.Linq;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Online;

namespace Quillmere.Features.Inbox;

/// <summary>The list of letters, claimed ones too. It asks for the post whenever it comes into view, also from under a letter.</summary>
public sealed class InboxPopup : FeaturePopup
{
    public Template _uiMessagePrefab = null!;
    public Arrangement _messagesParentGrid = null!;
    public SceneObject spinner = null!;
    public SceneObject noPost = null!;

    private readonly List<UIMessage> _uiMessages = [];

    public override PopupType Type => PopupType.Inbox;

    protected override void OnEnable()
    {
        base.OnEnable();
        Errand.Start(Refresh());
    }

    public void HideAllMessages()
    {
        HideRows();
        Close();
    }

    private async Task Refresh()
    {
        (spinner.Active, noPost.Active) = (!_uiMessages.Exists(static row => row.IsActive), false);
        // While this waits, the popup or the UI controller may go away, so both are checked before
        // any widget is touched.
        var messages = await InboxController.Instance.RefreshInbox();
        if (!this.IsAlive() || UIController.Current is not { } popups)
            return;

        // Closing comes first, because RowFor takes back only rows whose scene object is inactive.
        HideRows();
        var listed = messages.Where(static message => !message.MessageData.HasExpired).ToList();
        foreach (var (place, message) in listed.Index())
            RowFor(message.MessageData.Id).Initialize(message, popups).SceneObject.SiblingIndex = place;
        (spinner.Active, noPost.Active) = (false, listed.Count == 0);
        _messagesParentGrid.Reposition();
    }

    private void HideRows() => _uiMessages.ForEach(static row => row.Close());

    private UIMessage RowFor(Guid id)
    {
        // Rows are matched by the letter's id, since a refresh brings new controllers for the same
        // letters.
        if (_uiMessages.Find(row => !row.SceneObject.Active && row.GetMessageId() == id) is { } hidden)
            return hidden;

        _uiMessages.Add(_uiMessagePrefab.Create(_messagesParentGrid.SceneObject).Get<UIMessage>()!);
        return _uiMessages[^1];
    }
}
