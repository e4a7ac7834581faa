/*
 * Sets up a game with one loaded level so that a test can watch single objects. Define registers a
 * kind and Create then makes an object of it by name and steps one frame, so a new kind must be
 * defined before it is created. Content is prepared once and shared by all stages of this class.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Tests.Boards;

/// <summary>A level without a board, for what objects do by themselves. All kinds look like an egg and take no cells.</summary>
internal sealed class ObjectStage : GameStage
{
    private static readonly ContentFolder _content = MakeContent();

    public ObjectStage(string levelID = "Level_Test")
        : base(content: _content)
    {
        // The ID decides whether this is a home area: pass Globals.k_homeLevelID to get one.
        // LoadComplete is set here because the level is built by hand.
        Level = new Level { ID = levelID, Data = new LevelData { IsAHomeArea = levelID == Globals.k_homeLevelID }, LoadComplete = true };
        new SceneObject("Game").Add<Game>().SetLevel(Level);
    }

    public Level Level { get; }

    public static MatchObjectDefinition Define(string name, Action<MatchObjectDefinition>? fill = null)
    {
        var kind = new MatchObjectDefinition
        {
            PrefabName = name,
            EnglishName = name,
            RequiresCellPlacement = false,
            Saves = true,
            Selectable = true,
        };
        // Runs before the kind is registered, so it can override any default above.
        fill?.Invoke(kind);
        MatchObjectDefinition.AddDefinitionToDictionary(kind);
        return kind;
    }

    /// <summary>A new object after its first frame.</summary>
    public DrawnObject Create(string name)
    {
        var created = DrawnObject.Create(name)!;
        Step();
        return created;
    }

    private static ContentFolder MakeContent()
    {
        var content = GameContent.Prepare(new ContentFolder(ContentFolder.Locate()));
        foreach (var name in new[] { "Egg", "Stone", "Lamp" })
            content.Add(ContentKind.Templates, name,
                "<object from=\"BoardObject\"><change name=\"Object\"><SpriteRenderer Picture=\"egg\"/></change></object>");
        return content;
    }
}
