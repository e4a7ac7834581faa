/*
 * Opens a page of the game and pays gems for the first confirmed visit. A tap goes through Offer,
 * which opens the page directly once the reward is paid, and otherwise shows a panel whose button
 * leads to Confirm. Each subclass supplies its link, its preference key and a static flag that
 * OnSave and OnLoad carry to and from the player's save.
 */
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Interface;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Social;

/// <summary>Rewards a visit to one of the game's pages, once.</summary>
/// <param name="playerPrefsKey">The preference that remembers the reward.</param>
public abstract class PagePanel(string playerPrefsKey) : Component
{
    private const int Gems = 5;

    public Component_View_UITransition RewardRecived = null!;
    public Component_View_UITransition pagePanel = null!;

    /// <summary>On the button, as long as the reward is still to be had.</summary>
    public SceneObject? extraGemImage;

    protected abstract string Link { get; }

    /// <summary>What the player's save says.</summary>
    protected abstract bool HasReceivedReward { get; set; }

    /// <summary>
    /// Either record is enough. If a loaded save has the flag false but the preference is 1, the
    /// reward still counts as paid.
    /// </summary>
    private bool IsPaid => HasReceivedReward || Preferences.Current.GetInt(playerPrefsKey) != 0;

    /// <summary>
    /// Reads the state once. A flag loaded later reaches the button only through another
    /// UpdateButton.
    /// </summary>
    protected override void OnStart() => UpdateButton();

    public void Confirm()
    {
        Device.Current.Open(Link);
        pagePanel.Hide();
        // Checked again here because Confirm can be called twice: the second call opens the page
        // and hides the panel, but pays nothing.
        if (IsPaid)
            return;

        // Set before Pay, which ends by asking for a save; OnSave copies this flag into it.
        HasReceivedReward = true;
        RefralManager.Pay(playerPrefsKey, Gems);
        RewardRecived.Show();
        UpdateButton();
    }

    /// <summary>
    /// Without an image nothing is assigned, so a panel may leave extraGemImage empty.
    /// </summary>
    protected void UpdateButton() => extraGemImage?.Active = !IsPaid;

    protected void Offer()
    {
        if (IsPaid)
            Device.Current.Open(Link);
        else
            pagePanel.Show();
    }
}

public sealed class InstagramPanel() : PagePanel(PaidKey)
{
    internal const string PaidKey = "IsUserGotInstagramReward";

    public static bool hasReceivedInstagramReward { get; private set; }

    protected override string Link => ServiceSettings.Current.InstagramPage;

    protected override bool HasReceivedReward { get => hasReceivedInstagramReward; set => hasReceivedInstagramReward = value; }

    public static void OnSave(SaveData_PlayerData data) => data.HasReceivedInstagramReward = hasReceivedInstagramReward;

    public static void OnLoad(SaveData_PlayerData data) => hasReceivedInstagramReward = data.HasReceivedInstagramReward;

    public void InstagramButtonClicked() => Offer();

    public void InstagramButtonConfirmClicked() => Confirm();

    public void UpdateInstagramButton() => UpdateButton();

    internal static void Reset() => hasReceivedInstagramReward = false;
}

/// <summary>The player's save doesn't ask this one.</summary>
public sealed class TelegramPanel() : PagePanel(PaidKey)
{
    internal const string PaidKey = "IsUserGotTelegramReward";

    public static bool hasReceivedTelegramReward { get; private set; }

    protected override string Link => ServiceSettings.Current.TelegramPage;

    protected override bool HasReceivedReward { get => hasReceivedTelegramReward; set => hasReceivedTelegramReward = value; }

    public static void OnSave(SaveData_PlayerData data) => data.HasReceivedTelegramReward = hasReceivedTelegramReward;

    public static void OnLoad(SaveData_PlayerData data) => hasReceivedTelegramReward = data.HasReceivedTelegramReward;

    public void TelegramButtonClicked() => Offer();

    public void TelegramButtonConfirmClicked() => Confirm();

    public void UpdateTelegramButton() => UpdateButton();

    internal static void Reset() => hasReceivedTelegramReward = false;
}
