using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>Holds still what lies behind a dialog, as long as it is open.</summary>
public sealed class Component_View_IsModal : Component
{
    /// <summary>A tap outside does not close the dialog.</summary>
    public bool _isNotForceClose;

    /// <summary>In the order in which they came into view.</summary>
    private static List<Component_View_IsModal> _open = [];

    /// <summary>Whoever wants to open a dialog unasked looks here first.</summary>
    public static bool AreAnyPopupsShowing() => (Game.InWorld && Game.NumModalsShowingOnWorldMap > 0) || Game.IsModalShowingInLevel;

    /// <summary>Whether the player has struck the back key, for this screen: no dialog has come over it. Nobody else hears of it then.</summary>
    public static bool TakesBackKey(SceneObject screen)
    {
        if (!Game.AndroidBackButtonOrESCPressed || (_open is [.., var last] && last.SceneObject != screen))
            return false;

        Stage.Current.Input.UseUp(Key.Back);
        return true;
    }

    internal static void Reset() => _open = [];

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

    protected override void OnEnable()
    {
        Hold(this);
        _open.Add(this);
    }

    protected override void OnDisable()
    {
        Release(this);
        _open.Remove(this);
    }
}
