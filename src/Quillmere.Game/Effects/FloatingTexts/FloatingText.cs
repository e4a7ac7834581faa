using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>A text that pops up over the board, rises, and is gone after two seconds. On its way out it may fly to a point first.</summary>
public sealed partial class FloatingText : Component
{
    private const float SecondsToLive = 2;
    private const float FadeSeconds = 0.15f;

    private Timer? _lifetime;
    private Vector2 _target;
    private float _flightSeconds;
    private bool _isFlying;
    private bool _isFading;
    private Action? _callback;

    protected override void OnStep()
    {
        if (_lifetime is null)
        {
            ErrorSink.Report("Somehow floating text was made without being initialized.");
            Destroy();
            return;
        }

        _lifetime.Update(Stage.Clock.Delta);
        if (!_isFlying && _lifetime.TimeLeft <= _flightSeconds && _target.LengthSquared() >= 1e-10f)
        {
            _isFlying = true;
            Tween.MoveTo(SceneObject, "", false, _flightSeconds, _target.X, _target.Y);
        }

        if (!_isFading && _lifetime.TimeLeft <= FadeSeconds)
        {
            _isFading = true;
            Tween.ScaleTo(SceneObject, "Floating Text - Scale Out", FadeSeconds, 1, 0, TweenLoopID.None); // it flattens into a line
        }

        if (_lifetime.Done)
            End();
    }

    /// <param name="riseYDistance">How far it rises.</param>
    /// <param name="randomXMovement">How far it drifts aside at most.</param>
    /// <param name="rotationRandomDegrees">How far it leans at most.</param>
    /// <param name="growToScale">Its size when it has appeared.</param>
    public void Init(float riseYDistance, float randomXMovement, float rotationRandomDegrees, float growToScale)
    {
        _lifetime = new Timer(SecondsToLive);
        SceneObject.LocalAngles += new Vector3(0, 0, Globals.Random(-rotationRandomDegrees, rotationRandomDegrees));
        var way = new Vector2(Globals.Random(-randomXMovement, randomXMovement), riseYDistance);
        StepAside(way, growToScale);
        SceneObject.LocalScale = new Vector3(0, 0, 1);
        Tween.ScaleTo(SceneObject, "Floating Text - Scale Up", 0.5f, growToScale, growToScale, TweenLoopID.None);
        Tween.MoveBy(SceneObject, "Floating Text - Rise", SecondsToLive, way.X, way.Y, TweenLoopID.None, TweenEaseID.EaseOutQuint);
    }

    /// <summary>Lets the text fly on after it has risen.</summary>
    /// <param name="uiCenter">In the world; the origin means that it stays.</param>
    /// <param name="time">Seconds of the flight.</param>
    public FloatingText FlyToPosition(Vector2 uiCenter, float time)
    {
        (_target, _flightSeconds) = (uiCenter, time);
        _lifetime?.AddTime(time);
        return this;
    }

    /// <summary>Called once, when the text is gone; a second one takes the place of the first.</summary>
    public FloatingText AddCompleteCallback(Action callback)
    {
        _callback = callback;
        return this;
    }

    /// <summary>Shows the text just in front of a widget.</summary>
    public FloatingText OverUI(Widget value)
    {
        SceneObject.SetLayer(value.SceneObject.Layer);
        SceneObject.LocalPosition = Vector3.Zero;
        SceneObject.Add<Component_RenderQueueModifier>().Init(value, RenderQueueModifierID.FRONT);
        return this;
    }

    public FloatingText Reparent(SceneObject parent)
    {
        SceneObject.SetParent(parent);
        SceneObject.LocalPosition = Vector3.Zero;
        return this;
    }

    /// <summary>Does nothing.</summary>
    public static void MuteFor(long time) => _ = time;

    /// <summary>Begins so far aside that it comes to rest clear of the other texts.</summary>
    private void StepAside(Vector2 way, float scale)
    {
        const float LettersInALine = 0.75f; // of its height; the rest is blank
        SceneObject.LocalScale = new Vector3(scale, scale, 1);
        if (SceneObject.FindBelow<TextRenderer>() is not { Bounds: var box } letters)
            return;

        var tilted = Vector2.Transform(way, Matrix3x2.CreateRotation(float.DegreesToRadians(SceneObject.LocalAngles.Z)));
        var size = new Vector2(box.Size.X * letters.PrintedShare, box.Size.Y * LettersInALine);
        var middle = new Vector2(box.Centre.X, box.Centre.Y) + tilted;
        if (SceneObject.Parent?.FindBelow<DrawnObject>() is { m_targetMetaCell: { } goal } carrier)
            middle += goal.Center - carrier.Position2D; // it flies on with what it is about
        SceneObject.Position += new Vector3(TextPlaces.Take(this, middle, size), 0);
    }

    private void End()
    {
        if (DEBUG.PrintObjectDestruction)
            FDebug.Log($"Destroying Floating Text: {SceneObject.Name}");
        var callback = _callback;
        Stage.Motions.Stop(SceneObject);
        SceneObject.Destroy();
        SceneObject.Active = false;
        callback?.Invoke();
    }
}
