/*
 * Links an object's glides through their own NextOnTarget, newest first, so the object stores only
 * the head.
 */
using Quillmere.Engine.Motion;

namespace Quillmere.Engine;

/// <summary>The changes that run on an object, as a chain: most objects have none.</summary>
public sealed partial class SceneObject
{
    internal Glide? FirstGlide { get; private set; }

    internal void Remember(Glide glide)
    {
        glide.NextOnTarget = FirstGlide;
        FirstGlide = glide;
    }

    internal void Forget(Glide glide)
    {
        // The head has no predecessor to relink. A forgotten glide keeps its own link, so a walk
        // that stands on it can go on.
        if (FirstGlide == glide)
            FirstGlide = glide.NextOnTarget;
        else
            for (var before = FirstGlide; before is not null; before = before.NextOnTarget)
                if (before.NextOnTarget == glide)
                    before.NextOnTarget = glide.NextOnTarget;
    }

    internal Glide? FindRunning(string kind)
    {
        // Of several begun glides of one kind, the one remembered last is found.
        for (var glide = FirstGlide; glide is not null; glide = glide.NextOnTarget)
            if (glide.HasBegun && glide.Kind == kind)
                return glide;
        return null;
    }
}
