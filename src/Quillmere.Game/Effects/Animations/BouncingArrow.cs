using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>An arrow that waits in a scene until the player needs to be shown the thing at which it points.</summary>
public sealed class BouncingArrow : Component
{
    private const float SecondsToShow = 5;

    private static List<BouncingArrow> _arrows = [];

    public HelpArrowTypeID ArrowType;

    /// <summary>What is seen of it.</summary>
    public SceneObject ArrowObj = null!;

    /// <summary>Hides all arrows of its type after a while.</summary>
    public bool Activeotumatic;

    /// <summary>Those of this scene, the oldest first.</summary>
    public static IReadOnlyList<BouncingArrow> Arrows => _arrows;

    protected override void OnCreate()
    {
        if (ArrowType != HelpArrowTypeID.NONE)
        {
            _arrows.Add(this);
            return;
        }

        ErrorSink.Report("Bouncing Arrow has a HelpArrowTypeID of NONE. This needs to be set to something meaningful in the editor. "
            + "Arrow will be deleted.");
        Destroy();
    }

    protected override void OnEnable()
    {
        if (Activeotumatic && ArrowType != HelpArrowTypeID.NONE)
            Stage.Motions.Call(SceneObject, SecondsToShow, DeactiveOtumatics);
    }

    /// <summary>Shows the oldest arrow of a type.</summary>
    public static void Enable(HelpArrowTypeID arrowType)
    {
        if (arrowType != HelpArrowTypeID.NONE)
            _arrows.Find(arrow => arrow.ArrowType == arrowType && arrow.IsAlive())?.ArrowObj.Active = true;
    }

    /// <summary>Hides all arrows of a type.</summary>
    public static void Disable(HelpArrowTypeID arrowType)
    {
        if (arrowType == HelpArrowTypeID.NONE)
        {
            ErrorSink.Report("Cannot request to disable arrows of type NONE.");
            return;
        }

        foreach (var arrow in _arrows)
            if (arrow.ArrowType == arrowType)
                arrow.ArrowObj.Active = false;
    }

    public static void SceneExitCleanup() => _arrows.Clear();

    public void DeactiveOtumatics() => Disable(ArrowType);

    internal static void Reset() => _arrows = [];
}
