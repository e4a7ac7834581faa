using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Inbox;

/// <summary>Says what went wrong.</summary>
public sealed class ErrorPopup : FeaturePopup
{
    public Label errorMsgLabel = null!;

    public override PopupType Type => PopupType.Error;

    /// <summary>In whatever scene the player is by now.</summary>
    public static void Tell([Names(ContentKind.Texts)] string term) =>
        Show<ErrorPopup>(PopupType.Error)?.Initialize(ScriptLocalization.Get(term));

    public void Initialize(string msg) => errorMsgLabel.Text = msg;
}
