using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Interface;

public static class GuiManager
{
    /// <summary>Hears every text that the game reports: tests, the development build and the log listen.</summary>
    public static event Action<string, Exception?>? Reported;

    /// <summary>Where content and load errors end: players never see them.</summary>
    public static void ErrorMessage(string message) => Reported?.Invoke(message, null);

    public static void ErrorMessage(string message, Exception exception) => Reported?.Invoke(message, exception);

    /// <summary>Where the camera of the effects has to show something, so that it lies over a part of the interface.</summary>
    [Pending]
    public static Vector3 GetUIParticleWorldSpacePositionOfGUI(SceneObject guiObject) => guiObject.Position;
}
