namespace Quillmere.Flow;

/// <summary>One of the steps in which the game data and the saves are read. Each gets a frame of its own, or as many as it needs.</summary>
internal sealed class LoadStep
{
    private readonly Func<Game, float> _work;

    /// <param name="name">For the log.</param>
    /// <param name="bar">The part of the loading bar that it fills, or none.</param>
    /// <param name="work">Answers how much is done: below 1 it is called again in the next frame.</param>
    public LoadStep(string name, LoadScriptID bar, Func<Game, float> work) => (Name, Bar, _work) = (name, bar, work);

    public LoadStep(string name, LoadScriptID bar, Action<Game> work)
        : this(name, bar, game =>
        {
            work(game);
            return 1;
        })
    {
    }

    public string Name { get; }

    public LoadScriptID Bar { get; }

    /// <summary>
    /// It reads what belongs to the player, so it is done again when another game has come in the place of this one. In one call, and nothing
    /// of the game before may be left.
    /// </summary>
    public bool IsOfPlayer { get; init; }

    public float Run(Game game) => _work(game);
}
