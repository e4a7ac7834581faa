/*
 * Asks web services for the device's public address and checks the first usable answer against the
 * allowed ranges. OnStart begins AskInTurn, which starts one Ask after another until an answer has
 * been judged; Judge then sets canAccessShop. The ranges must be loaded with getips before that,
 * because the check isn't repeated when they change. The address and the instance are static, and
 * Reset clears both.
 */
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Engine.Network;
using Quillmere.Online;

namespace Quillmere.Market.Gateway;

/// <summary>Finds the device's public address once a run. The gateway serves only those within its ranges.</summary>
public sealed class IpManager : Component
{
    private const float SecondsForEachService = 2;

    public List<rengip> _list = [];

    /// <summary>Services that answer with the caller's address, in the order in which they are asked.</summary>
    public List<string> RequestIPAddressURL = [];

    /// <summary>
    /// Set by Judge even if the address then can't be parsed. From then on no further service is
    /// asked, and late answers are dropped.
    /// </summary>
    private bool _isServerRespond;

    public static IpManager? instance { get; private set; }

    public static string ip { get; set; } = "";

    public bool canAccessShop { get; private set; }

    protected override void OnCreate() => instance = this;

    protected override void OnStart() => StartRoutine(AskInTurn());

    /// <exception cref="FormatException">The address is not four numbers.</exception>
    public bool CheckIpCountryIIII()
    {
        var octets = rengip.Octets(ip);
        return _list.Exists(range => range.Contains(octets));
    }

    /// <summary>Takes the ranges from a text of the content: "first,last first,last".</summary>
    public void getips() => _list =
    [
        .. (Stage.Content.Text("IIII_Ip") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(static entry => entry.Split(','))
            .Select(static ends => new rengip { ip1 = ends[0], ip2 = ends[1] }),
    ];

    internal static void Reset() => (instance, ip) = (null, "");

    private static void Explain(string text)
    {
        if (ShopsManager.BuildSettings.CanDebuging)
            Reports.Info(text);
    }

    private IEnumerator<Wait> AskInTurn()
    {
        // TakeWhile is lazy, so the flag is read anew after each wait. If the first service
        // answers after 1 second, the second is never asked; if it takes 3, the second is already
        // under way and the first usable answer counts.
        foreach (var service in RequestIPAddressURL.TakeWhile(_ => !_isServerRespond))
        {
            Errand.Start(Ask(service));
            yield return Wait.Seconds(SecondsForEachService);
        }
    }

    private async Task Ask(string service)
    {
        var answer = await Http.Current.Send(new HttpRequest(service));
        if (!answer.IsSuccess)
        {
            Reports.Info($"{answer.Failure ?? $"HTTP {answer.Status}"}: {answer.Text}");
            return;
        }

        // Checked after the await because requests overlap, and a slower one must not overwrite a
        // judged address.
        if (_isServerRespond)
            return;

        ip = answer.Text.Replace("\"", "", StringComparison.Ordinal).Trim();
        Explain($"my url: ={service}  my Ip ={ip}");
        // Neither a local address nor an empty answer sets the flag, so the next service still
        // gets its turn.
        if (ip.StartsWith("192.168.", StringComparison.Ordinal))
            Explain("its local IP!:");
        else if (ip.Length > 0)
            Judge();
    }

    private void Judge()
    {
        // Cuts off a port, as four numbers followed by :8080 would otherwise fail to parse in the
        // last octet.
        if (ip.IndexOf(':', StringComparison.Ordinal) is > 0 and var port)
            ip = ip[..port];
        _isServerRespond = true;
        try
        {
            // If parsing throws, the assignment doesn't happen and canAccessShop stays false.
            canAccessShop = CheckIpCountryIIII();
            Explain(canAccessShop ? "Can Access Shop!" : "Cant Access Shop!");
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            Explain(exception.ToString());
        }
    }
}

/// <summary>Addresses from a first to a last one, compared octet by octet: exact only for a block that ends on a prefix.</summary>
#pragma warning disable CS8981 // the name is known to templates
public sealed class rengip
#pragma warning restore CS8981
{
    public string ip1 = "";
    public string ip2 = "";

    public int[] Vip1 => Octets(ip1);

    public int[] Vip2 => Octets(ip2);

    /// <summary>
    /// Parts after the fourth are ignored. A part that isn't a number throws FormatException and
    /// one too large for an int OverflowException; Judge catches both.
    /// </summary>
    public static int[] Octets(string address) => address.Split('.') is { Length: >= 4 } parts
        ? Array.ConvertAll(parts[..4], static part => int.Parse(part, CultureInfo.InvariantCulture))
        : throw new FormatException($"\"{address}\" is not four numbers.");

    /// <summary>
    /// Both ends count. From 10,0,0,0 to 10,0,3,255 the octets 10,0,2,7 fit, as 2 lies within 0 to
    /// 3 and 7 within 0 to 255.
    /// </summary>
    public bool Contains(int[] octets) => octets.Zip(Vip1, Vip2).All(static at => at.First >= at.Second && at.First <= at.Third);
}
