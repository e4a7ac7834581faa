/*
 * Keeps the unconfirmed purchases and the gems at stake for each, in memory and in a file, and
 * settles them by the server's verdicts. LoadListPurshase fills purchaseLoginManager from the
 * file, and ValidatePurchase sends a copy of the list to the server. Obey then acts on each
 * distinct verdict, after which the list is emptied and written back. Changes in memory reach the
 * disk only through SaveListPurshase.
 */
using System.Diagnostics.CodeAnalysis;
using System.IO;
using System.Linq;
using Quillmere.Analytics;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Market.Purchasing;
using Quillmere.Saves;

namespace Quillmere.Online;

// Purchases whose goods the player has, and which the server has yet to confirm.
public static partial class LoginManager
{
    private const int MostPendingPurchases = 100;

    public static PurchaseLoginManager purchaseLoginManager { get => _account.Purchases; set => _account.Purchases = value; }

    /// <summary>The server is being asked about them.</summary>
    public static bool BisySending => _account.IsValidating;

    internal static string PurchaseFile => Path.Combine(DataFolder.Path, "FileListMessageV3", "ListPurchase.txt");

    [return: NotNullIfNotNull(nameof(obj))]
    public static byte[]? SerializeToByteArray(object? obj) => obj is null ? null : ObjectGraph.Write(obj);

    /// <inheritdoc cref="ObjectGraph.Read"/>
    [return: NotNullIfNotNull(nameof(byteArray))]
    public static T? Deserialize<T>(byte[]? byteArray) where T : class => byteArray is null ? null : ObjectGraph.Read<T>(byteArray);

    /// <summary>The place of the first purchase with that token, or -1.</summary>
    public static int GetPurshaseModel(string? token) =>
        purchaseLoginManager.ListPurshaseModel.FindIndex(purchase => purchase.Token == token);

    /// <summary>Takes back the gems of purchases that the server calls false. Without an answer they wait on.</summary>
    public static void ValidatePurchase() => WhenOpen(static async () =>
    {
        var pending = purchaseLoginManager;
        // A second request during the first could bring the same refusals again and take the gems
        // twice.
        if (pending.ListPurshaseModel.Count == 0 || BisySending)
            return;

        _account.IsValidating = true;
        pending.ListPurshaseModel.ForEach(static _ => CountPayment(PaymentState.Validation_5));
        var response = await NetworkService.Shop.VerifyPurchase([.. pending.ListPurshaseModel], _CvlBuildManager?.GetTypeReal() ?? "");
        _account.IsValidating = false;
        // The list is left as it is, so a later call asks about the same purchases again.
        if (response.Data is not { } verdicts)
            return;

        // One verdict per token counts: if a refusal comes twice, its gems are taken once.
        foreach (var verdict in verdicts.DistinctBy(static verdict => verdict?.Token))
            Obey(verdict, pending);
        HWSaveLoad.SaveSoon();
        // Only now, since Obey finds the gems by their position in the lists.
        pending.KeepLast(0);
        SaveListPurshase();
    });

    public static void SaveListPurshase()
    {
        HWFileHandler.CreateFolder(Path.GetDirectoryName(PurchaseFile)!);
        HWFileHandler.Replace(PurchaseFile, SerializeToByteArray(purchaseLoginManager));
    }

    /// <summary>
    /// Without a file the list starts empty. The limit is applied here: of 130 stored purchases the
    /// oldest 30 are dropped.
    /// </summary>
    public static void LoadListPurshase()
    {
        var stored = HWFileHandler.Exists(PurchaseFile) ? Deserialize<PurchaseLoginManager>(HWFileHandler.Read(PurchaseFile)) : null;
        purchaseLoginManager = stored ?? new PurchaseLoginManager();
        purchaseLoginManager.KeepLast(MostPendingPurchases);
    }

    /// <summary>
    /// A valid purchase is only counted, as the player already has the goods. A refusal with an
    /// unknown token (index -1), or with no gem entry at its index, changes nothing.
    /// </summary>
    private static void Obey(PurchaseResponseModel? verdict, PurchaseLoginManager pending)
    {
        if (verdict is null || verdict.Token is "Failed" or "UserCancle")
            return;

        if (verdict.IsValid)
        {
            CountPayment(PaymentState.ValidateOk_6);
        }
        else if (GetPurshaseModel(verdict.Token) is >= 0 and var index && index < pending.ListPurshaseGem.Count)
        {
            // The stored amount is already negative: for a purchase of 80 gems, -80 is passed.
            Currencies.Decreas(pending.ListPurshaseGem[index]);
            CountPayment(PaymentState.Cheet_6);
        }
    }

    private static void CountPayment(PaymentState state) => AnalyticsManager.Instance.PaymentEvent(Wealth, new PaymentParameters
    {
        PackageName = PurchaseManager.PackageName,
        PackageId = PurchaseManager.TokenPurchase,
        PurchaseId = PurchaseManager.TokenPurchase,
        PaymentAmount = PurchaseManager.Price,
        State = state,
        Store = "",
        TriggerSource = "",
    });

    /// <summary>
    /// Entry n of one list belongs to entry n of the other, so both must be added to and trimmed
    /// together.
    /// </summary>
    public sealed class PurchaseLoginManager
    {
        public List<PurchasePackage> ListPurshaseModel = new(10);

        /// <summary>For each purchase, what its refusal adds to the gems: a negative number.</summary>
        public List<int> ListPurshaseGem = new(10);

        /// <summary>
        /// Drops the oldest entries from the front of both lists; 0 removes every purchase. The gem
        /// list may be shorter, so its share is capped to keep RemoveRange from throwing.
        /// </summary>
        internal void KeepLast(int count)
        {
            var older = Math.Max(0, ListPurshaseModel.Count - count);
            ListPurshaseModel.RemoveRange(0, older);
            ListPurshaseGem.RemoveRange(0, Math.Min(older, ListPurshaseGem.Count));
        }
    }

    private sealed partial class Account
    {
        public PurchaseLoginManager Purchases = new();
        public bool IsValidating;
    }
}
