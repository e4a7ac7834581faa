using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>A bar over an object. Its owner drives the value, in steps of its own or by a callback in each frame.</summary>
public sealed partial class Component_ProgressMeter : Component, IDetachable
{
    /// <summary>In front of the object.</summary>
    public const float k_meterZAddition = -1;

    /// <summary>From units of the interface to those of the world.</summary>
    public static readonly Vector3 k_ViewtoWorldProgressMeterScale = new(1 / 240f, 1 / 240f, 1);

    private const float Gap = 0.3f;

    /// <summary>Those that lie over the board, the oldest first.</summary>
    private static List<Component_ProgressMeter> _meters = [];

    private SceneObject _followed = null!;
    private float _height;
    private Vector3 _lastPosition;
    private float? _wayAboveOthers;
    private Action<Slider, Label?>? _callback;

    public SceneObject? ProgressBar { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public Slider? ProgressBarSlider { get; private set; }

    /// <summary>The first label in the bar, if its owner wants to write to it.</summary>
    public Label? OptionalLabel { get; private set; }

    /// <summary>Land that wakes shows them only to those who ask.</summary>
    private bool HasWords => OptionalLabel is { Opacity: > 0 };

    /// <summary>In the world.</summary>
    private (Vector2 Middle, Vector2 Size) Area
    {
        get
        {
            const float HeightOfWords = 1.5f; // of the bar's
            var bar = ProgressBar!;
            var widget = bar.FindBelow<Widget>();
            var size = new Vector2(widget?.Width ?? 0, widget?.Height ?? 0) * new Vector2(bar.LocalScale.X, bar.LocalScale.Y);
            if (!HasWords)
                return (Globals.Vec2(widget?.SceneObject.Position ?? bar.Position), size);

            var words = HeightOfWords * size.Y;
            var width = Math.Max(size.X, OptionalLabel!.PrintedWidth * bar.LocalScale.X); // a weak thing's bar is shorter than its words
            return (new Vector2(bar.Position.X, bar.Position.Y + words / 2), new Vector2(width, size.Y + words));
        }
    }

    /// <param name="positionRelativeTo">The object that the bar follows.</param>
    /// <param name="progressBarPrefabName">The template of the bar.</param>
    /// <param name="verticalDisplacement">Above the object.</param>
    /// <param name="searchForLabelToUpdate">The bar has a label.</param>
    public void Init(SceneObject positionRelativeTo, string progressBarPrefabName, float verticalDisplacement, bool searchForLabelToUpdate)
    {
        if (Globals.CreateFromPrefab(progressBarPrefabName) is { } bar)
            Init(positionRelativeTo, bar, verticalDisplacement, searchForLabelToUpdate);
    }

    /// <summary>With a bar that is there already.</summary>
    public void Init(SceneObject positionRelativeTo, SceneObject progressBar, float verticalDisplacement, bool searchForLabelToUpdate)
    {
        (_followed, ProgressBar, _height) = (positionRelativeTo, progressBar, verticalDisplacement);
        progressBar.Active = true;
        if (Board.InWorldUIRoot is { } root)
        {
            progressBar.SetParent(root, keepPlace: false);
            progressBar.SetLayer(root.Layer);
        }

        (progressBar.LocalAngles, progressBar.LocalScale) = (Vector3.Zero, k_ViewtoWorldProgressMeterScale);
        ProgressBarSlider = progressBar.FindBelow<Slider>(includeInactive: true);
        OptionalLabel = searchForLabelToUpdate ? progressBar.FindBelow<Label>(includeInactive: true) : null;
        _meters.Add(this);
        UpdatePosition();
    }

    /// <summary>Hands slider and label to the owner in each frame.</summary>
    public Component_ProgressMeter CallOnUpdate(Action<Slider, Label?> callback)
    {
        _callback = callback;
        return this;
    }

    /// <summary>Where bars lie over the board, each with its words.</summary>
    public static IEnumerable<(Vector2 Middle, Vector2 Size)> FindAreas() =>
        _meters.Where(static meter => meter.ProgressBar is { IsDestroyed: false, Active: true }).Select(static meter => meter.Area);

    /// <summary>False when the bar is gone, and then this component goes as well.</summary>
    public bool Verify()
    {
        if (ProgressBar.IsAlive() && ProgressBarSlider.IsAlive())
            return true;

        Destroy();
        return false;
    }

    /// <summary>Moves the bar only if its place has changed.</summary>
    public void UpdatePosition()
    {
        if (!_followed.IsAlive() || !ProgressBar.IsAlive())
            return;

        var place = _followed.Position + new Vector3(0, (_height + Gap) * _followed.LocalScale.Y, k_meterZAddition);
        place.Y = Legible.KeepBelowBars(place.Y, _followed.Position.Y);
        if (HasWords)
            place.Y += GlideTo(FindWayAboveOlderWords(place));
        if (Vector3.DistanceSquared(place, _lastPosition) >= 1e-10f)
            ProgressBar.Position = _lastPosition = place;
    }

    /// <summary>Removes the bar and this component.</summary>
    public void DetachProgressBar()
    {
        if (!ProgressBar.IsAlive())
            return;

        ProgressBar.DestroyNow();
        DestroyNow();
    }

    /// <summary>Leaves the bar to its owner.</summary>
    public void Detach() => DestroyNow();

    /// <summary>Or the bar would jump when something passes by.</summary>
    private float GlideTo(float way)
    {
        const float Speed = 2;
        var before = _wayAboveOthers ?? way;
        var step = Speed * Clock.Current.Delta;
        return (_wayAboveOthers = Math.Clamp(way, before - step, before + step)).Value;
    }

    /// <summary>Of two things that stand together the later one has the higher bar, or nobody could read either.</summary>
    private float FindWayAboveOlderWords(Vector3 place)
    {
        var (middle, size) = Area;
        middle += new Vector2(place.X - ProgressBar!.Position.X, place.Y - ProgressBar.Position.Y);
        var way = 0f;
        foreach (var older in _meters)
        {
            if (older == this)
                break;
            if (older is not { HasWords: true, ProgressBar: { IsDestroyed: false, Active: true } })
                continue;

            var (other, room) = older.Area;
            var between = (size + room) / 2;
            if (Math.Abs(middle.X - other.X) < between.X && Math.Abs(middle.Y + way - other.Y) < between.Y)
                way = other.Y + between.Y - middle.Y;
        }

        return way;
    }

    internal static void Reset() => _meters = [];

    protected override void OnStep()
    {
        if (_callback is not null && Verify())
            _callback(ProgressBarSlider!, OptionalLabel);
    }

    protected override void OnLateStep()
    {
        if (Verify())
            UpdatePosition();
    }

    protected override void OnDestroy() => _meters.Remove(this);
}
