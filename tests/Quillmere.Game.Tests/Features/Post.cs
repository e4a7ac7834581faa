using System.Linq;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Features.Inbox;

namespace Quillmere.Tests.Features;

/// <summary>Short cuts to the letters in the open inbox.</summary>
internal static class Post
{
    public static Guid IdOf(int number) => new($"1e77e250-0000-4000-8000-{number:D12}");

    public static List<UIMessage> Rows(this ScreenStage stage) => stage.Widget("InboxPopup").GetAllBelow<UIMessage>(includeInactive: false);

    /// <summary>Scrolls to it, and taps it.</summary>
    public static void OpenLetter(this ScreenStage stage, int number)
    {
        // Throws unless exactly one visible row has this id.
        var row = stage.Rows().Single(row => row.GetMessageId() == IdOf(number)).SceneObject;
        stage.Settle();
        // The list must come to rest before the tap, or the tap could miss the row.
        row.FindAbove<ScrollView>()!.CentreOn(row, atOnce: true);
        stage.Settle();
        stage.Tap(row);
        stage.Settle();
    }
}
