using Quillmere.Economy;
using Quillmere.Features;
using Quillmere.Features.Inbox;
using Quillmere.Interface;
using Quillmere.StandIns;

namespace Quillmere.Tests.Features;

internal static class InboxSamples
{
    [Sample(Place.Map)]
    public static void Letters(ScreenStage stage) => FromServer(stage);

    /// <summary>
    /// An empty list, unlike no server argument, makes the server answer with no letters at all.
    /// </summary>
    [Sample(Place.Map)]
    public static void NoPost(ScreenStage stage) => FromServer(stage, new GameServer { Letters = [] });

    [Sample(Place.Map)]
    public static void Presents(ScreenStage stage)
    {
        stage.Tap("InboxButton");
        stage.OpenLetter(2);
    }

    [Sample(Place.Map)]
    public static void Gems(ScreenStage stage)
    {
        stage.Tap("InboxButton");
        stage.OpenLetter(1);
        stage.Tap("ClaimButton");
    }

    [Sample(Place.Map)]
    public static void Claimed(ScreenStage stage)
    {
        // Builds on the scene above, which ends with the gem popup open; that has to be closed
        // before the letter can be opened again as a claimed one.
        Gems(stage);
        stage.Tap("GemClaimedPopup/Okay");
        stage.OpenLetter(1);
    }

    [Sample(Place.Camp)]
    public static void Islet(ScreenStage stage) =>
        FeaturePopup.Show<RewardMessagePopup>(PopupType.Reward)!.InitializeIsland("premium_land_2b", static () => { });

    [Sample(Place.Map)]
    public static void Update(ScreenStage stage)
    {
        FromServer(stage);
        stage.OpenLetter(4);
    }

    [Sample(Place.Camp)]
    public static void Recovered(ScreenStage stage) => FeaturePopup.Show<PurchaseRecoveryPopup>(PopupType.PurchaseRecovery)!
        .Initialize(PremiumCurrencyPackDefinition.Find("large")!, static () => { });

    [Sample(Place.Camp)]
    public static void RecoveredThings(ScreenStage stage) => FeaturePopup.Show<PurchaseRecoveryPopup>(PopupType.PurchaseRecovery)!
        .Initialize(PremiumCurrencyPackDefinition.Find("starter_pack")!, static () => { });

    [Sample(Place.Map)]
    public static void NotDelivered(ScreenStage stage) => ErrorPopup.Tell("Dialogs/Friends_Connection_Error");

    [Sample(Place.Map)]
    public static void InTheQueue(ScreenStage stage) => stage.AddObject().Add<InboxOpener>().Open();

    private static void FromServer(ScreenStage stage, GameServer? server = null)
    {
        using var world = new OutsideWorld(folder: null, server ?? new GameServer());
        world.Connect(stage);
        stage.Tap("InboxButton");
        // The server is disposed when this method returns, so the answer must have arrived by
        // then; the spinner disappears once it has.
        stage.WaitUntil(() => !stage.Shows("InboxPopup/Spinner"));
    }
}
