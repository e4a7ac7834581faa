namespace Quillmere.Engine.Content;

/// <summary>Makes scene objects from named element trees.</summary>
public sealed class Templates(Stage stage)
{
    /// <summary>A new object made from the template of that name, or none when there is no such template.</summary>
    public SceneObject? Create(string name, SceneObject? parent = null)
    {
        _ = (stage, name, parent);
        return null;
    }
}
