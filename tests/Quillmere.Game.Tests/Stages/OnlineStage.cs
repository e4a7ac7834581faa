using System.Diagnostics;
using System.IO;
using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Online;
using Quillmere.StandIns;

namespace Quillmere.Tests;

/// <summary>The whole game, talking to the stand-in server over a real socket.</summary>
public sealed class OnlineStage : ScreenStage
{
    private readonly bool _ownsWorld;
    private (string Folder, Preferences Preferences)? _otherDevice;

    /// <param name="place">Where the player is; none leaves the game unstarted, which is enough for the client by itself.</param>
    /// <param name="world">Outlives the stage, for the next device; none makes one with only the server in it.</param>
    /// <param name="language">"en" or "fa".</param>
    public OnlineStage(Place? place = Place.Map, OutsideWorld? world = null, string language = "en")
        : base(place: null, language)
    {
        (_ownsWorld, World) = (world is null, world ?? new OutsideWorld(folder: null, new GameServer()));
        World.Connect(this);
        if (place is null)
            return;

        Begin();
        Game.TutorialOn = false;
        Go(place.Value);
        Await(static () => LoginManager.IsAvailableInternet && !LoginManager.IsStateOffSprite);
    }

    public OutsideWorld World { get; }

    public GameServer Server => World.Get<GameServer>();

    /// <summary>
    /// The player puts this device away, with its files, preferences and log-in, and takes up the other one of two. The game ends here and
    /// begins there, on the map.
    /// </summary>
    public void SwitchDevice()
    {
        Restart();
        var away = (DataFolder.Path, Preferences.Current);
        (DataFolder.Path, Preferences.Current) = _otherDevice ?? (Path.Combine(DataFolder.Path, "other"), new Preferences());
        _otherDevice = away;
        BeginAgain();
    }

    /// <summary>The game ends, and the next run begins on the map.</summary>
    public void BeginAgain()
    {
        Restart();
        Http.LetGo();
        World.Connect(this);
        Begin();
        Game.TutorialOn = false;
        Go(Place.Map);
        AwaitAnswers();
    }

    /// <summary>Steps until it comes true. The game's time stands still while an answer is on its way.</summary>
    public void Await(Func<bool> condition, float seconds = 60, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var really = Stopwatch.StartNew(); // saves are packed on another thread, which knows nothing of the game's time
        for (var giveUpAt = Clock.UnscaledTime + seconds; !condition(); Step())
        {
            if (Clock.UnscaledTime > giveUpAt && really.Elapsed.TotalSeconds > 5)
                throw new TimeoutException($"This never came true: {what}");
            for (var waited = Stopwatch.StartNew(); Http.OnTheirWay > 0 && waited.Elapsed.TotalSeconds < 10;)
                SpinWait.SpinUntil(() => Http.OnTheirWay == 0, millisecondsTimeout: 50);
        }
    }

    public T Await<T>(Task<T> task)
    {
        Await(() => task.IsCompleted);
        return task.GetAwaiter().GetResult();
    }

    /// <summary>Lets all that has been asked be answered, and dialogs come to rest.</summary>
    public void AwaitAnswers()
    {
        var until = Clock.UnscaledTime + 0.7f;
        Await(() => Clock.UnscaledTime > until && Http.Unanswered == 0);
    }

    protected override void Dispose(bool disposing)
    {
        try
        {
            base.Dispose(disposing);
        }
        finally
        {
            if (_ownsWorld)
                World.Dispose();
        }
    }
}
