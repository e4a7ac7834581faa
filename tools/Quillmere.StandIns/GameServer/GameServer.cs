using System.IO;
using System.Linq;
using System.Reflection;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Online;

namespace Quillmere.StandIns;

/// <summary>What the server does to a call instead of, or beside, answering it.</summary>
public enum Trouble
{
    None,

    /// <summary>Answers after <see cref="GameServer.Delay"/>.</summary>
    Slow,

    /// <summary>Keeps the line open and says nothing.</summary>
    Silent,

    /// <summary>Status 503.</summary>
    Refuse,

    /// <summary>Status 404, as from a server that has no such call.</summary>
    Unknown,

    /// <summary>Status 403 in the server's own words, which are final.</summary>
    Forbid,

    /// <summary>Status 403 without a word, which something in between may have said as well.</summary>
    Deny,

    /// <summary>Status 401, as to whoever has to log in again.</summary>
    Forget,

    /// <summary>Status 200 with a text that is no JSON.</summary>
    Nonsense,

    /// <summary>The line breaks before the server has done anything.</summary>
    Break,

    /// <summary>The server does what was asked, and the line breaks before it can say so.</summary>
    LoseAnswer,
}

/// <summary>
/// The game's server. This file is the wire; each feature has a file of its own with methods marked <see cref="OperationAttribute"/>,
/// and adds what it keeps to <see cref="ServerState"/> or <see cref="Account"/>. Operations run one at a time.
/// </summary>
public sealed partial class GameServer : StandIn
{
    private const string Root = "/api";

    private static readonly Dictionary<APIType, MethodInfo> _operations = typeof(GameServer)
        .GetMethods(BindingFlags.Instance | BindingFlags.Static | BindingFlags.NonPublic)
        .SelectMany(static method => method.GetCustomAttributes<OperationAttribute>().Select(mark => (mark.Type, method)))
        .ToDictionary();

    private readonly Lock _turn = new();
    private readonly List<Call> _heard = [];
    private Dictionary<string, APIType> _paths = [];
    private Clock _gameClock = Clock.Current;
    private string? _apiKey;
    private string? _saved;

    /// <summary>A test may prepare and read it while no call is on its way.</summary>
    public ServerState State { get; private set; } = new();

    /// <summary>Asked at each call.</summary>
    public Func<Call, Trouble> Mood { get; set; } = static _ => Trouble.None;

    /// <summary>May change the text of each answer.</summary>
    public Func<Call, string, string> Tamper { get; set; } = static (_, answer) => answer;

    public TimeSpan Delay { get; set; } = TimeSpan.FromMilliseconds(200);

    /// <summary>By the game's clock, so that a test can let days pass.</summary>
    private DateTime Now => _gameClock.UtcNow;

    private string? StateFile => World.Folder is null ? null : Path.Combine(World.Folder, "server.json");

    /// <summary>The latest calls of an operation, the oldest first.</summary>
    public List<Call> Heard(APIType operation)
    {
        lock (_turn)
            return _heard.FindAll(call => call.Operation == operation);
    }

    protected internal override void Serve(WebApplication server)
    {
        if (File.Exists(StateFile))
            State = Json.Read<ServerState>(File.ReadAllText(StateFile)) ?? State;
        ServeSupportPage(server);
        server.Map(Root + "/{**path}", Answer);
    }

    protected internal override void Connect(Stage stage)
    {
        var config = NetworkService.Config!;
        config.setserver(World.Address + Root);
        lock (_turn)
        {
            (_apiKey, _gameClock) = (config.XApiKey, Clock.Current);
            WriteLetters();
            _paths = NetworkService.Modules.SelectMany(static module => module.Config!.Api)
                .ToDictionary(static api => api.SubUrl, static api => api.Type);
            if (State.Accounts.Count == 0)
                Seed(stage);
            PlanEvent(stage);
        }
    }

    private static string Error(int code, string message) => Json.Write(new { message, code });

    /// <summary>Gives a new server its first players.</summary>
    partial void Seed(Stage stage);

    private async Task Answer(HttpContext http)
    {
        const int MostRemembered = 2000;
        if (!_paths.TryGetValue($"{http.Request.RouteValues["path"]}".TrimEnd('/'), out var operation))
        {
            http.Response.StatusCode = 404;
            return;
        }

        using var reader = new StreamReader(http.Request.Body);
        var call = new Call(operation, http, await reader.ReadToEndAsync(http.RequestAborted));
        Trouble trouble;
        lock (_turn)
        {
            if (_heard.Count == MostRemembered)
                _heard.RemoveAt(0);
            _heard.Add(call);
            trouble = Mood(call);
        }

        if (trouble is Trouble.Slow or Trouble.Silent)
            await Task.Delay(trouble == Trouble.Slow ? Delay : Timeout.InfiniteTimeSpan, http.RequestAborted);

        var (status, text) = trouble switch
        {
            Trouble.Refuse or Trouble.Break => (503, "<html>Back soon.</html>"),
            Trouble.Unknown => (404, ""),
            Trouble.Forbid => (403, Error(403, "Not for you")),
            Trouble.Deny => (403, ""),
            Trouble.Forget => (401, Error(401, "Not logged in")),
            Trouble.Nonsense => (200, "<html>Welcome to the hotel's network!</html>"),
            _ => Run(call),
        };
        if (trouble is Trouble.Break or Trouble.LoseAnswer)
        {
            http.Abort();
            return;
        }

        http.Response.StatusCode = status;
        http.Response.ContentType = Terminology.ApplicationJson;
        await http.Response.WriteAsync(text, http.RequestAborted);
    }

    private (int Status, string Text) Run(Call call)
    {
        if (call.Header(Terminology.XApiKey) != _apiKey)
            return (403, Error(403, "Wrong key"));
        if (!_operations.TryGetValue(call.Operation, out var method))
            return (501, Error(501, $"{call.Operation} is not served here"));

        lock (_turn)
        {
            try
            {
                call.Sender = AccountOfSession(call.Session);
                var answer = Json.Write(method.Invoke(this, BindingFlags.DoNotWrapExceptions, null, [call], null) ?? true);
                Keep();
                return (200, Tamper(call, answer));
            }
            catch (RefusalException refusal)
            {
                return (refusal.Code, Error(refusal.Code, refusal.Message));
            }
            catch (Exception exception) when (exception is JsonException or FormatException or OverflowException)
            {
                return (400, Error(400, "Bad request"));
            }
        }
    }

    private void Keep()
    {
        if (StateFile is not { } file || Json.Write(State) is var text && text == _saved)
            return;

        File.WriteAllText(file + ".new", _saved = text);
        File.Move(file + ".new", file, overwrite: true);
    }
}

/// <summary>Marks a private method of the server that takes a <see cref="Call"/>. What it returns is the answer, as JSON.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class OperationAttribute(APIType type) : Attribute
{
    public APIType Type => type;
}

/// <summary>Ends an operation with an error; the code is its HTTP status too.</summary>
public sealed class RefusalException(int code, string message) : Exception(message)
{
    public int Code => code;
}
