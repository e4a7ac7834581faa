using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>Holds still what lies behind a dialog, as long as it is open.</summary>
public sealed class Component_View_IsModal : Component
{
    /// <summary>A tap outside does not close the dialog.</summary>
    public bool _isNotForceClose;

    /// <summary>Whoever wants to open a dialog unasked looks here first.</summary>
    public static bool AreAnyPopupsShowing() => (Game.InWorld && Game.NumModalsShowingOnWorldMap > 0) || Game.IsModalShowingInLevel;

    /// <summary>Counts a screen that has come into view.</summary>
    internal static void Hold(Component screen)
    {
        if (Game.InWorld)
            Game.NumModalsShowingOnWorldMap++;
        else
            Game.Instance?.CurrentLevel?.ActivePausers.Add(screen);
    }

    internal static void Release(Component screen)
    {
        if (Game.InWorld)
            Game.NumModalsShowingOnWorldMap--;
        else
            Game.Instance?.CurrentLevel?.ActivePausers.Remove(screen);
    }

    protected override void OnEnable() => Hold(this);

    protected override void OnDisable() => Release(this);
}
