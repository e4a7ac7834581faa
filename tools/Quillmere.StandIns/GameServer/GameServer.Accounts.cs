using System.Security.Cryptography;
using System.Text;
using Quillmere.Online;

namespace Quillmere.StandIns;

/// <summary>All that the server remembers; it is written as JSON.</summary>
public sealed partial class ServerState
{
    public List<Account> Accounts { get; init; } = [];

    /// <summary>Of the purchases that have been verified.</summary>
    public HashSet<string> UsedTokens { get; init; } = [];
}

public sealed partial class Account
{
    public string Id { get; init; } = Guid.NewGuid().ToString("N");

    public string Name { get; init; } = "";

    public string Email { get; init; } = "";

    public string Phone { get; init; } = "";

    public byte[] Salt { get; init; } = RandomNumberGenerator.GetBytes(16);

    /// <summary>None for an account that nobody can log in to.</summary>
    public byte[]? PasswordHash { get; set; }

    /// <summary>Hashes of the cookies that were given out.</summary>
    public List<string> Sessions { get; init; } = [];

    // The cloud save: the packets of its two texts, and what the player is told about it.

    public List<string> CampPackets { get; set; } = [];

    public List<string> GamePackets { get; set; } = [];

    public int DragonPower { get; set; }

    public int Stars { get; set; }

    public DateTime LastUpload { get; set; }

    /// <summary>The id of the upload that has made it; from an older version the hashed cookie of the device.</summary>
    public string? Uploader { get; set; }

    /// <summary>Each is handed out once.</summary>
    public List<InboxMessage> Messages { get; init; } = [];

    /// <summary>The last of them, by the keys with which they were asked for.</summary>
    public List<HandedOutMessages> HandedOut { get; init; } = [];
}

// Who the players are.
public sealed partial class GameServer
{
    /// <summary>The most characters that a packet may have.</summary>
    public int PackSize { get; set; } = 5000;

    public Account? AccountNamed(string name) =>
        State.Accounts.Find(account => account.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <exception cref="RefusalException">There is none.</exception>
    public Account AccountWithId(string id) =>
        State.Accounts.Find(account => account.Id == id) ?? throw new RefusalException(404, "Player Not Found");

    public Account AddAccount(string name, string? password = null, string email = "", string phone = "")
    {
        var account = new Account { Name = name, Email = email, Phone = phone };
        account.PasswordHash = password is null ? null : Hash(password, account);
        State.Accounts.Add(account);
        return account;
    }

    private static byte[] Hash(string password, Account account) =>
        Rfc2898DeriveBytes.Pbkdf2(password, account.Salt, iterations: 20_000, HashAlgorithmName.SHA256, outputLength: 32);

    private static string Hash(string session) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(session)));

    [Operation(APIType.CheckInternet)]
    private static bool CheckInternet(Call _) => true;

    private Account? AccountOfSession(string? session) =>
        session is not null && Hash(session) is var hash ? State.Accounts.Find(account => account.Sessions.Contains(hash)) : null;

    [Operation(APIType.Register)]
    private LoginModel Register(Call call)
    {
        if (string.IsNullOrWhiteSpace(call["username"]) || call["password"].Length == 0)
            throw new RefusalException(400, "Name or password missing");
        if (AccountNamed(call["username"]) is not null)
            throw new RefusalException(400, "Player Has Exist");

        return Admit(AddAccount(call["username"], call["password"], call["email"], call["tell"]), call);
    }

    [Operation(APIType.Login)]
    private LoginModel Login(Call call)
    {
        var account = AccountNamed(call["username"]) ?? throw new RefusalException(401, "Player Not Found");
        return CryptographicOperations.FixedTimeEquals(Hash(call["password"], account), account.PasswordHash)
            ? Admit(account, call)
            : throw new RefusalException(401, "Password Not Found");
    }

    /// <summary>Says whether it knows the address; no letter leaves this machine.</summary>
    [Operation(APIType.ForgetPassword)]
    private void ForgetPassword(Call call)
    {
        var (phone, email) = (call["tell"], call["email"]);
        if (phone.Length > 0 && !State.Accounts.Exists(account => account.Phone == phone))
            throw new RefusalException(401, "Not Find PhoneNumber");
        if (phone.Length == 0 && !State.Accounts.Exists(account => email.Length > 0 && account.Email == email))
            throw new RefusalException(401, "Not Find Email");
    }

    /// <summary>No store is asked: a token is good the first time that it is shown.</summary>
    [Operation(APIType.VerifyPurchase)]
    private PurchaseResponseModel[] VerifyPurchase(Call call) => Array.ConvertAll(
        call.Body<PurshaseModel>().Purchases ?? [],
        purchase => new PurchaseResponseModel(purchase.Token, purchase.Token is { Length: > 0 } token && State.UsedTokens.Add(token)));

    private LoginModel Admit(Account account, Call call)
    {
        var session = RandomNumberGenerator.GetHexString(48);
        account.Sessions.Add(Hash(session));
        call.BeginSession(session);
        return Describe(account);
    }

    private LoginModel Describe(Account account) => new(
        account.Id, account.DragonPower, account.LastUpload.Ticks, account.Stars, account.CampPackets.Count, account.GamePackets.Count,
        PackSize, "Welcome", account.Uploader);
}
