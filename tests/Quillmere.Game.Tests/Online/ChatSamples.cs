/*
 * Shows the chat's test screen and the chat panel of the camp as samples, and tests how the panel
 * scrolls and slides. Panel and the test both go through OpenWith, which switches the panel on by
 * hand, feeds it messages directly and runs the stage until it has slid in. No server takes part,
 * so the input line stays unusable.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Testing;
using Quillmere.Interface;
using Quillmere.Online;

namespace Quillmere.Tests.Online;

public class ChatSamples
{
    [Sample(StaysOpen = true)]
    public static void TestScreen(ScreenStage stage) =>
        stage.Templates.Create("ChatScreen", stage.Widgets.Root!.SceneObject)!.Get<ChatTest>()!.chatText.Text = "Starting...";

    [Sample(Place.Camp, StaysOpen = true)]
    public static void Panel(ScreenStage stage) => OpenWith(stage, "Who has a spare beacon?", "سلام! اردوگاهت خیلی قشنگ شده", "Thank you!");

    [TestCase("en")]
    [TestCase("fa")]
    public void ThePanelFollowsItsNewestMessageAndHidesAtATapBesideIt(string language)
    {
        using var stage = new ScreenStage(Place.Camp, language);
        var panel = OpenWith(stage, "one", "two", "three", "four", "five", "six");
        Assert.That(panel.AddItem(new TextMessage { content = "Thank you!" })._text.Text, Is.EqualTo("Thank you!"));
        // These ticks lie beyond the last date a DateTime can hold, so the panel must take the
        // message without turning them into a date blindly.
        panel.OnNewTextMessage(new TextMessage { content = "from no year", date = long.MaxValue });
        stage.Run(seconds: 1);
        Assert.That((panel._buttonChat.Active, panel.messageInputField.IsUsable), Is.EqualTo((true, false)));
        // 1 is the end of the scroll bar, where the newest message stands.
        Assert.That(panel._scroll.bar!.Value, Is.EqualTo(1).Within(0.01));

        // The tap must miss the panel, so it lands near the left edge in Persian and near the
        // right edge otherwise.
        stage.Tap(new Vector2(language == "fa" ? 5 : stage.Screen.Width - 5, stage.Screen.Height / 2));
        stage.Run(seconds: 1.2f);
        // Point 0 is where the closed panel rests, point 1 where the open one does.
        Assert.That(panel._chatPanel.Position.X, Is.EqualTo(panel._chatPanelPoints[0].Position.X).Within(0.1));

        stage.Tap("Open");
        stage.Run(seconds: 1.2f);
        Assert.That(panel._chatPanel.Position.X, Is.EqualTo(panel._chatPanelPoints[1].Position.X).Within(0.1));
    }

    private static Chat_panel OpenWith(ScreenStage stage, params string[] messages)
    {
        var chat = InLevel_UIEventHandler.Instance.ChatPanel;
        Assert.That(chat.Active, Is.False, "without a server");
        chat.Active = true;
        var panel = chat.Get<Chat_panel>()!;
        stage.Settle();
        panel.OnChatShow();
        foreach (var message in messages)
            panel.OnNewTextMessage(new TextMessage { senderName = "Wren", content = message, date = stage.Clock.LocalNow.Ticks });
        stage.Run(seconds: 1.2f);
        return panel;
    }
}
