using System.Numerics;

namespace Quillmere.Engine.Content;

/// <summary>Makes scene objects from named element trees.</summary>
public sealed class Templates(Stage stage)
{
    /// <summary>The template of that name, or none.</summary>
    public Template? Find(string name)
    {
        var template = stage.Content.Templates.Find(name);
        template?.TellFaults();
        return template;
    }

    public bool Exists(string name) => Find(name) is not null;

    /// <summary>
    /// A new object made from the template of that name, or none when there is no such template. All "created" callbacks have run.
    /// </summary>
    public SceneObject? Create([Names(ContentKind.Templates)] string name, SceneObject? parent = null) =>
        Find(name)?.Create(stage, parent, position: null);

    /// <summary>The same at a place in the world.</summary>
    public SceneObject? Create(string name, Vector3 position, SceneObject? parent = null) => Find(name)?.Create(stage, parent, position);
}
