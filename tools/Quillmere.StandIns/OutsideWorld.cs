using System.Linq;
using System.Net;
using System.Threading;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Quillmere.Engine;
using Quillmere.Engine.Testing;

namespace Quillmere.StandIns;

/// <summary>All that the game talks to and that doesn't exist here, behind one port of the loopback address.</summary>
public sealed class OutsideWorld : IDisposable
{
    private readonly List<StandIn> _standIns;
    private readonly WebApplication _server;

    /// <param name="folder">Where stand-ins keep what outlasts a run; none keeps everything in memory.</param>
    /// <param name="standIns">Only these; none gives one of every kind.</param>
    public OutsideWorld(string? folder = null, params StandIn[] standIns)
    {
        Folder = folder;
        _standIns = standIns.Length > 0 ? [.. standIns] : OneOfEachKind();

        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(static kestrel => kestrel.Listen(IPAddress.Loopback, port: 0));
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, Unattended>();
        _server = builder.Build();
        _server.UseWebSockets();
        foreach (var standIn in _standIns)
        {
            standIn.World = this;
            standIn.Serve(_server);
        }

        WaitFor(() => _server.StartAsync());
        Address = _server.Urls.First();
    }

    /// <summary>Such as "http://127.0.0.1:40123"; the port is another one each time.</summary>
    public string Address { get; }

    public string? Folder { get; }

    public T Get<T>() where T : StandIn => _standIns.OfType<T>().Single();

    public bool Has<T>() where T : StandIn => _standIns.OfType<T>().Any();

    /// <summary>Call it before the game starts on that stage.</summary>
    public void Connect(Stage stage)
    {
        if (stage is TestStage test)
            test.Http.ReachesLoopback = true;
        foreach (var standIn in _standIns)
            standIn.Connect(stage);
    }

    public void Dispose()
    {
        WaitFor(async () => await _server.DisposeAsync());
        foreach (var standIn in _standIns.OfType<IDisposable>())
            standIn.Dispose();
    }

    private static List<StandIn> OneOfEachKind() =>
    [
        .. typeof(StandIn).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(StandIn)) && !type.IsAbstract)
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .Select(static type => (StandIn)Activator.CreateInstance(type)!),
    ];

    /// <summary>On another thread: on that of a stage every await would wait for the next frame.</summary>
    private static void WaitFor(Func<Task> work) => Task.Run(work).GetAwaiter().GetResult();

    /// <summary>Leaves signals such as Ctrl+C to the game.</summary>
    private sealed class Unattended : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
