/*
 * Offers buttons that start and stop the connection, send a text and ask for a life, and writes
 * what comes back into a label. The buttons only pass the wish on; which of them are usable
 * follows from OnConnected and OnConnectionLost. OnCreate subscribes to the outside events and
 * OnDestroy takes the same ones off again.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Online;

/// <summary>A screen for trying the chat, and the only one that opens the realtime connection.</summary>
public sealed class ChatTest : Component
{
    public Button startButton = null!;
    public Button stopButton = null!;
    public TextField messageInputField = null!;
    public Button sendMessageButton = null!;
    public Button requestLifeButton = null!;
    public Label chatText = null!;

    private static IChatModule Chat => RealtimeNetworkService.Chat;

    protected override void OnCreate()
    {
        startButton.Tapped += StartButtonOnClicked;
        stopButton.Tapped += StopButtonOnClicked;
        sendMessageButton.Tapped += SendMessageButtonOnClicked;
        requestLifeButton.Tapped += RequestLifeButtonOnClicked;
        ShowConnection(false);
        // These events belong to a static service that can outlive the screen. Each subscription
        // from here on needs its counterpart in OnDestroy, or the service would go on calling a
        // destroyed screen.
        RealtimeNetworkService.OnConnected += OnConnected;
        RealtimeNetworkService.OnConnectionLost += OnConnectionLost;
        Chat.OnNewTextMessage += Log;
        Chat.OnLifeRequested += Log;
        Chat.OnOnlineMemberChanged += OnOnlineMemberChanged;
    }

    protected override void OnDestroy()
    {
        RealtimeNetworkService.OnConnected -= OnConnected;
        RealtimeNetworkService.OnConnectionLost -= OnConnectionLost;
        Chat.OnNewTextMessage -= Log;
        Chat.OnLifeRequested -= Log;
        Chat.OnOnlineMemberChanged -= OnOnlineMemberChanged;
    }

    private void StartButtonOnClicked()
    {
        // Goes off at once, so that a second tap can't come before the answer. A failed start
        // brings it back through OnConnected.
        startButton.IsUsable = false;
        // Replaces the text, so each start begins a new log, while Log appends.
        chatText.Text = "Starting...";
        RealtimeNetworkService.StartService();
    }

    private void StopButtonOnClicked()
    {
        stopButton.IsUsable = false;
        Log("Stopping...");
        RealtimeNetworkService.StopService();
    }

    private void SendMessageButtonOnClicked() =>
        Chat.SendMessage(username: "", messageInputField.Text, Stage.Clock.LocalNow, PictureProfile: "");

    private void RequestLifeButtonOnClicked() => Chat.RequestLife();

    private void OnConnected(bool isSucced)
    {
        ShowConnection(isSucced);
        Log($"Chat Started:{isSucced}");
    }

    private void OnConnectionLost()
    {
        ShowConnection(false);
        Log("Chat Stopped");
    }

    private void OnOnlineMemberChanged(int count) => Log($"onlineMembers:{count}");

    private void ShowConnection(bool isThere)
    {
        startButton.IsUsable = !isThere;
        stopButton.IsUsable = messageInputField.IsUsable = sendMessageButton.IsUsable = requestLifeButton.IsUsable = isThere;
    }

    /// <summary>
    /// Takes any object, so that one method fits both kinds of message event as well as plain
    /// strings. A message is written as its ToString gives it.
    /// </summary>
    private void Log(object entry) => chatText.Text += entry;
}
