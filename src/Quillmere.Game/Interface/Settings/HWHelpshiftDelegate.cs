using System.Globalization;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Interface;

/// <summary>Hears from the help desk, and passes the number of unread answers on.</summary>
public sealed class HWHelpshiftDelegate : Singleton<HWHelpshiftDelegate>
{
    private Action<int>? _countChanged;

    public void SubscribeToNotificationCountChange(Action<int> callback) => _countChanged += callback;

    public void UnsubscribeToNotificationCountChange(Action<int> callback) => _countChanged -= callback;

    /// <summary>The answer is to reach the player while the game is closed.</summary>
    public void newConversationStarted(string newConversationMessage) => HWServices.GetPushNotification().Register();

    /// <summary>What is no number reaches the subscribers as -1.</summary>
    public void didReceiveUnreadMessagesCount(string countString) =>
        _countChanged?.Invoke(int.TryParse(countString, CultureInfo.InvariantCulture, out var count) ? count : -1);

    public void helpshiftSessionEnded()
    {
        Reports.Info("Helpshit Session Ended");
        HWHelpshiftUtils.Desk.RequestUnreadMessagesCount(fromServer: true);
    }
}
