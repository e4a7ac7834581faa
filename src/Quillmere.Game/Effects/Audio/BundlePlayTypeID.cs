namespace Quillmere.Effects;

/// <summary>Which sound of a bundle is played.</summary>
public enum BundlePlayTypeID
{
    Sequential,
    Random,

    /// <summary>The first level plays the first sound; levels beyond the last begin again.</summary>
    BasedOnItemLevel,
}
