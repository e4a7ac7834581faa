using System.Threading.Tasks;
using Quillmere.Engine.Content;
using Quillmere.Engine.Sounds.Recipes;

namespace Quillmere.Engine.Sounds;

/// <summary>A sound or a piece of music. Its length is known at once; what it sounds like is worked out when it is first heard.</summary>
public sealed class SoundClip : INamedContent<SoundClip>
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 44100;

    private readonly Recipe _recipe;
    private volatile Lazy<short[]> _samples;
    private Task? _rendering;

    internal SoundClip(string name, Recipe recipe)
    {
        Name = name;
        _recipe = recipe;
        _samples = RenderLater();
        Length = recipe.Length;
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <summary>Music whose end runs into its beginning.</summary>
    public bool IsLoop => _recipe.LoopLength > 0;

    /// <summary>Left and right in turn, 16 bits each. The first call works them out, which takes a second or two for music.</summary>
    public ReadOnlyMemory<short> Samples => _samples.Value;

    /// <summary>The samples are worked out and lie in memory: 16 MB for 90 seconds.</summary>
    public bool IsReady => _samples.IsValueCreated;

    internal short[] Array => _samples.Value;

    public static bool Exists(ContentFolder content, string name) => content.Sounds.Has(name);

    public static SoundClip Get(ContentFolder content, [Names(ContentKind.Sounds)] string name) => content.Sounds.Get(name);

    public override string ToString() => Name;

    /// <summary>Works the samples out on another thread, so that the first time is not late.</summary>
    public void Prepare()
    {
        var samples = _samples;
        if (!IsReady)
            _rendering ??= Task.Run(() => samples.Value);
    }

    /// <summary>Frees the memory. When it is played again, the samples are worked out anew.</summary>
    public void GiveBack() => (_samples, _rendering) = (RenderLater(), null);

    private Lazy<short[]> RenderLater()
    {
        Lazy<short[]> samples = null!;
        return samples = new Lazy<short[]>(() => Render(isWanted: () => _samples == samples));
    }

    private short[] Render(Func<bool> isWanted)
    {
        try
        {
            return Synthesizer.Render(_recipe, isWanted);
        }
        catch (Exception exception)
        {
            Reports.Error($"The sound \"{Name}\" can't be rendered.", exception);
            return [];
        }
    }
}
