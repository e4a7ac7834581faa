using System.Globalization;
using System.Text.Json;
using System.Threading.Tasks;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Market.Stores;
using Quillmere.Saves.Stores.Generic;

namespace Quillmere.Market.Gateway;

/// <summary>One payment at the gateway: announce it, show its page, ask whether it was paid. Only the last answer decides.</summary>
public sealed class Payment(ZarinpalErrors errors, ZarinpalSettings settings, IPurchaseLogger log)
{
    /// <summary>On a line that has gone dead an answer never comes, and nothing else could be bought.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(1);

    /// <summary>For so long "not paid" may mean "not yet": the bank takes its time, and players close its page too early.</summary>
    private static readonly TimeSpan _timeToPay = TimeSpan.FromDays(2);

    /// <summary>From before their page is shown until the gateway has refused them, or the purchase has its record.</summary>
    private readonly LocalDB<OpenPayment> _open = new(static options =>
    {
        options.DBName = "OpenPayments";
        options.HashFileName();
    });

    public bool HasOpen => _open.Collection.Count > 0;

    /// <summary>Ends in a result whatever goes wrong, unless the game ends first.</summary>
    public async Task<PurchaseResult> Purchase(IProduct product, string payload)
    {
        try
        {
            var amount = (int)product.Price;
            var announced = await Announce(new(settings.MerchantID, amount, CallbackFor(product), settings.Description));
            if (!announced.IsSuccessful)
                return Failure(errors.GetErrorReason(announced.data?.code ?? 0));

            var payment = new OpenPayment(product.SaveID, amount, announced.data!.authority, payload, Clock.Current.UtcNow);
            _open.Refresh().Add(payment);
            _open.Save();
            await ShowPage(payment.Authority);
            return await Conclude(payment);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            log.LogException(exception, "Zarinpal.Payment.Purchase(): exception");
            return Failure(exception.Message);
        }

        PurchaseResult Failure(string reason) => PurchaseResult.Failure(reason, productId: product.SaveID);
    }

    /// <summary>Asks about payments whose end has not been heard yet. Those that were paid are recorded as owed.</summary>
    public async Task ConcludeOpenPayments()
    {
        ForgetRecorded();
        foreach (var payment in _open.Collection.ToArray())
        {
            if (await Conclude(payment) is { IsSuccess: true } paid && log.Get(paid.PurchaseToken) is null)
                log.Log(paid);
        }

        ForgetRecorded();
    }

    public void ForgetRecorded() => Forget(payment => log.GetAll().Exists(purchase => purchase.Payload == payment.Payload));

    private static Task<HttpAnswer> Post(string address, string json) =>
        Http.Current.Send(new HttpRequest(address) { Timeout = _patience }
            .With("accept", "application/json").With("content-type", "application/json").WithText(json));

    private static string WhyFailed(HttpAnswer answer) => answer.Failure ?? $"HTTP {answer.Status}";

    private string CallbackFor(IProduct product) => string.Format(
        CultureInfo.InvariantCulture, settings.CallbackURL, Chance.Current.Range(1, 99999999), settings.Scheme, settings.AppPackageName,
        product.SaveID, Json.Write(product.ConvertRewardsToDictionary()));

    private async Task<InitializationResult> Announce(InitializationParameters parameters)
    {
        var body = Json.Write(parameters);
        log.Log($"Sending purchase initialization parameter to zarinpal. {Secrets.Blank(body)}");
        var answer = await Post(settings.PaymentRequest, body);
        if (!answer.IsSuccess)
        {
            log.Log($"Purchase initialization failed. {WhyFailed(answer)}");
            return new InitializationResult { data = new() };
        }

        log.Log($"Purchase initialization successful. {Secrets.Blank(answer.Text)}");
        return Read<InitializationResult>(answer.Text) ?? throw new JsonException("The gateway's answer can't be read.");
    }

    private async Task ShowPage(string? authority)
    {
        var page = $"{settings.PayUrl}/{Secrets.Mark(authority)}";
        log.Log($"Opening purchase web page. {page}");
        Game.Instance?.HideScreenTransition(); // the web view lies below its clouds

        // The wait has an object of its own: it must outlast a change of scene, for the player may have paid.
        var waiter = new SceneObject(nameof(Payment)) { SurvivesScenes = true }.Add<PageWaiter>();
        var isClosed = false;
        var view = new WebViewController();
        view.OnWebViewClosed += () => isClosed = true;
        view.OpenUrl(string.Format(CultureInfo.InvariantCulture, settings.PayUrl, Uri.EscapeDataString(authority ?? "")));
        await waiter.RunAsTask(Wait.Until(() => isClosed));
        await waiter.RunAsTask(Wait.UnscaledSeconds(1));
        waiter.SceneObject.Destroy();
        log.Log($"Purchase web page closed. {page}");
    }

    /// <summary>Only a clear refusal ends a payment. Without one it stays open, and is asked about again.</summary>
    private async Task<PurchaseResult> Conclude(OpenPayment payment)
    {
        var verified = await Verify(new(settings.MerchantID, payment.Amount, payment.Authority));
        if (verified.IsSuccessful)
        {
            return new PurchaseResult
            {
                IsSuccess = true,
                ProductId = payment.ProductId,
                PurchaseToken = verified.data!.ref_id.ToString(CultureInfo.InvariantCulture),
                PurchaseDate = Clock.Current.UtcNow,
                Payload = payment.Payload,
            };
        }

        var code = verified.errors?.code ?? 0;
        var isRefused = errors.IsFinal(code) || (code == ZarinpalErrors.NotPaid && Clock.Current.UtcNow - payment.Since > _timeToPay);
        if (isRefused)
            Forget(payment.Equals);
        return PurchaseResult.Failure(
            code == 0 ? "" : errors.GetErrorReason(code), isRefused ? ErrorCode.Unknown : ErrorCode.StillOpen, payment.ProductId);
    }

    private void Forget(Predicate<OpenPayment> isOver)
    {
        if (_open.Refresh().RemoveAll(payment => payment is null || isOver(payment)) > 0)
            _open.Save();
    }

    private async Task<VerificationResult> Verify(VerificationParameters parameters)
    {
        var body = Json.Write(parameters);
        log.Log($"Sending verification request. [{settings.PaymentVerification}[{Secrets.Blank(body)}]]");
        var answer = await Post(settings.PaymentVerification, body);
        if (answer.IsSuccess)
        {
            log.Log($"Verification SUCCEEDED. {Secrets.Blank(answer.Text)}");
            return Read<VerificationResult>(answer.Text) ?? new();
        }

        log.Log($"Verification FAILED. {WhyFailed(answer)} {Secrets.Blank(answer.Text)}");
        return Read<VerificationResult>(answer.Text) ?? new VerificationResult { data = new() { message = WhyFailed(answer) } };
    }

    /// <summary>The gateway writes an empty list where it means an empty object.</summary>
    private T? Read<T>(string text) where T : ResultBase
    {
        try
        {
            return Json.Read<T>(text.Replace("[]", "{}", StringComparison.Ordinal));
        }
        catch (JsonException exception)
        {
            log.LogException(exception, "Deserialize objet encounter exception");
            return null;
        }
    }

    private sealed record OpenPayment(string ProductId, int Amount, string? Authority, string Payload, DateTime Since);

    private sealed class PageWaiter : Component;
}
