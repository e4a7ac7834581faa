using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Core;

/// <summary>A button with which a developer sees whether the log is on.</summary>
public sealed class FDebugCanvas : Component
{
    public Label? debugText;

    public void TheButton() => FDebug.LogColor("hi", new Colour(1, 0, 1));
}
