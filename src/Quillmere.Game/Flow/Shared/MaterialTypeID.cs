namespace Quillmere.Flow;

public enum MaterialTypeID
{
    /// <summary>In common with other renderers.</summary>
    SharedMaterial,

    /// <summary>The renderer's own.</summary>
    InstancedMaterial,
}
