using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Texts;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Counts the stars of the camp at its place on the world map, from the first one on.</summary>
public sealed class CampMapStarTally : Component
{
    protected override void OnStart()
    {
        if (SceneObject.FindAbove<WorldMapLocation>() is not { } location)
            ErrorSink.Report("CampMapStarTally script is on an object that doesn't have any parent with a World Map Location.");
        else if (location.ActiveLevelData?.HomeStats is not { m_starsEarned: > 0 and var stars })
            SceneObject.Active = false;
        else if (SceneObject.FindBelow<TextRenderer>() is { } text)
            text.Text = Digits.Plain(stars);
        else
            ErrorSink.Report("CampMapStarTally has no text below it, so the star count cannot be displayed.");
    }
}
