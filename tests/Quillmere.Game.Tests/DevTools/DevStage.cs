/*
 * Starts a screen stage as a development build, goes to a place and opens the developer console,
 * so that tests can enter command lines.
 */
using Quillmere.DevTools;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;

namespace Quillmere.Tests.DevTools;

/// <summary>A development build, and a developer who types into its console.</summary>
internal sealed class DevStage : ScreenStage
{
    public DevStage(Place place)
        : base(place: null)
    {
        // The base gets no place, so these flags are set before Begin runs.
        Edition.IsDevelopment = Edition.IsInEditor = true;
        Begin();
        Game.TutorialOn = false;
        Go(place);
        this.Strike(Key.Backquote);
        Settle();
    }

    public DeveloperConsole Console => Find<DeveloperConsole>()!;

    public void Command(string line)
    {
        this.Type(line);
        this.Strike(Key.Enter);
        Step();
    }
}
