using System.Numerics;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// Gives touches to the widgets under them and tells the game which touches are left for the world. It goes by what the
/// player saw last, so it is settled before the first step of a frame. A touch belongs to what it began on until it ends.
/// </summary>
public sealed class Pointer
{
    /// <summary>Whoever taps on and on means in the end what has opened there, though the hand never pauses.</summary>
    private const float MostSecondsKept = 1.5f;

    private readonly Stage _stage;
    private readonly List<Touchable> _targets = [];
    private readonly List<Contact> _contacts = [];
    private readonly Stack<Contact> _spare = [];
    private Touchable? _hovered;
    private Vector2 _mouseSeen;
    private Vector2 _worldPressedAt;
    private Tap _lastTap = new(null, default, double.NegativeInfinity);
    private Touchable? _keptFrom;
    private double _keptSince;

    internal Pointer(Stage stage) => _stage = stage;

    /// <summary>Fingers on the screen, or the mouse while its button is down.</summary>
    public int TouchCount => _stage.Input.Touches.Length;

    /// <summary>What the player used last.</summary>
    public ControlScheme Scheme { get; private set; }

    /// <summary>What the mouse is over: a widget, else <see cref="FallThrough"/>.</summary>
    public SceneObject? Hovered => _hovered?.SceneObject.OrNone() ?? FallThrough.OrNone();

    /// <summary>An object of the game that stands for all that lies behind the widgets.</summary>
    public SceneObject? FallThrough { get; set; }

    /// <summary>The widget that the player's touch, or else the mouse, hit last.</summary>
    public SceneObject? LastHit { get => field.OrNone(); private set; }

    /// <summary>This frame's touch, or else the mouse, is on a widget and no business of the world.</summary>
    public bool HitsWidget { get; private set; }

    /// <summary>The last press may be the second half of a double tap: it isn't meant for what has come there since the first.</summary>
    public bool IsSecondTap { get; private set; }

    /// <summary>A control was tapped; for the sound that all of them have in common.</summary>
    public event Action<Touchable>? ControlTapped;

    /// <summary>What the keyboard writes to.</summary>
    public TextField? Focus
    {
        get;
        set
        {
            if (field == value)
                return;

            var before = field;
            field = value;
            before?.OnFocusChange();
            value?.OnFocusChange();
        }
    }

    /// <summary>The widget at a point of the screen that would get a touch there.</summary>
    public Touchable? Find(Vector2 pixel) => Find(pixel, out _);

    internal void TellTap(Touchable target) => Handlers.Run(ControlTapped, target, target);

    internal void Add(Touchable target) => _targets.Add(target);

    internal void Remove(Touchable target)
    {
        _targets.Remove(target);
        if (_hovered == target)
            _hovered = null;
        foreach (var contact in _contacts)
            if (contact.Target == target)
                contact.Target = null;
    }

    internal void Step()
    {
        var input = _stage.Input;
        HitsWidget = false;
        for (var i = 0; i < input.Touches.Length; i++)
        {
            var touch = input.Touches[i];
            Scheme = touch.IsMouse ? ControlScheme.Mouse : ControlScheme.Touch;
            if (touch.Phase == TouchPhase.Began)
                Begin(touch);
            if (ContactOf(touch.Id) is not { } contact)
            {
                if (!touch.IsDown)
                    Remember(null, _worldPressedAt, touch.Position);
                continue;
            }

            HitsWidget |= i == 0;
            if (i == 0)
                LastHit = contact.Pressed;
            Follow(contact, touch);
        }

        Hover(input);
        if (input.Wheel != 0 && Find(input.MousePosition)?.SceneObject.FindAbove<ScrollView>() is { } view)
            view.Turn(input.Wheel);
    }

    private void Hover(InputState input)
    {
        if (_mouseSeen != input.MousePosition)
            (_mouseSeen, Scheme) = (input.MousePosition, ControlScheme.Mouse);
        if (Scheme == ControlScheme.Mouse && input.Touches is [{ Phase: not TouchPhase.Began }, ..])
            return; // the button is down: nothing else lights up

        var hovered = Scheme == ControlScheme.Mouse ? Find(_mouseSeen) : null;
        if (_lastTap.Target is null && IsSecondTapFor(hovered, _mouseSeen))
            hovered = null;
        if (hovered != _hovered)
        {
            var before = _hovered;
            _hovered = hovered;
            before?.Hover(false);
            hovered?.Hover(true);
        }

        if (hovered is null || input.Touches.Length > 0)
            return;

        HitsWidget = true;
        LastHit = hovered.SceneObject;
    }

    private void Begin(in Touch touch)
    {
        var target = Find(touch.Position, out var camera);
        var keptSince = KeptSince(target);
        IsSecondTap = IsSecondTapFor(target, touch.Position);
        (_keptFrom, _keptSince) = (target, keptSince);
        var pressed = IsSecondTap ? _lastTap.Target : target?.SceneObject;
        if (Focus != target && !IsSecondTap)
            Focus = null;
        if (pressed is null)
        {
            _worldPressedAt = touch.Position;
            return;
        }

        var contact = _spare.Count > 0 ? _spare.Pop() : new Contact();
        (contact.Id, contact.Start, contact.Position) = (touch.Id, touch.Position, touch.Position);
        (contact.Target, contact.Pressed, contact.Camera) = (IsSecondTap ? null : target, pressed, camera!);
        _contacts.Add(contact);
        if (contact.Target is null)
            return;

        if (pressed.FindAbove<ScrollView>() is { IsRushing: true } view)
            HandOver(contact, view);
        else
            contact.Target.Begin(contact);
    }

    private void Follow(Contact contact, in Touch touch)
    {
        contact.Position = touch.Position;
        if (contact.Scroller is { } scroller)
        {
            if (scroller.IsLive && touch.IsDown)
                scroller.Pull(contact);
        }
        else if (contact.Target is { } target && touch.Phase != TouchPhase.Began)
        {
            var isOver = Find(contact.Position) == target;
            target.Press(touch.IsDown && (isOver || target.KeepsDrags));
            if (touch.Phase == TouchPhase.Moved)
                target.Drag(contact);
            if (touch.IsDown && !target.KeepsDrags)
                HandOver(contact);
            else if (!touch.IsDown)
                target.Finish(contact, isTap: isOver && touch.Phase == TouchPhase.Ended && !(target.IgnoresDrags && IsDrag(contact)));
        }

        if (touch.IsDown)
            return;

        Remember(contact.Pressed, contact.Start, contact.Position);
        contact.Scroller?.Release();
        contact.Scroller = null;
        contact.Target = null;
        _contacts.Remove(contact);
        _spare.Push(contact);
    }

    private void Remember(SceneObject? target, Vector2 from, Vector2 to)
    {
        if (!Gesture.IsDrag(from, to))
            _lastTap = new Tap(target, to, _stage.Clock.UnscaledTime);
    }

    /// <summary>Whoever taps twice means what the first tap met, and neither what has opened there since nor what lay behind it.</summary>
    private bool IsSecondTapFor(Touchable? found, Vector2 pixel)
    {
        var now = _stage.Clock.UnscaledTime;
        if (now >= _lastTap.Time + Gesture.TapSeconds || Gesture.IsDrag(_lastTap.Place, pixel))
            return false;

        return _lastTap.Target == found?.SceneObject ? found is null : now < KeptSince(found) + MostSecondsKept;
    }

    /// <summary>When the last tap ended that came before it was there.</summary>
    private double KeptSince(Touchable? found) => IsSecondTap && found == _keptFrom ? _keptSince : _lastTap.Time;

    private static bool IsDrag(Contact contact) => Gesture.IsDrag(contact.Start, contact.Position);

    /// <summary>Lets a list around the pressed widget take a finger that has begun to drag.</summary>
    private static void HandOver(Contact contact)
    {
        if (!IsDrag(contact))
            return;

        var way = contact.Position - contact.Start;
        var view = contact.Pressed.FindAbove<ScrollView>();
        while (view is not null && !view.Takes(way))
            view = view.SceneObject.Parent?.FindAbove<ScrollView>();
        if (view is null)
            return;

        contact.Target?.Finish(contact, isTap: false);
        HandOver(contact, view);
    }

    private static void HandOver(Contact contact, ScrollView view)
    {
        contact.Target = null;
        contact.Scroller = view;
        view.Grab(contact);
    }

    private Contact? ContactOf(int id)
    {
        foreach (var contact in _contacts)
            if (contact.Id == id)
                return contact;
        return null;
    }

    /// <summary>The frontmost target; one that is hit only beside its box gives way to a control that is hit itself.</summary>
    private Touchable? Find(Vector2 pixel, out CameraView? camera)
    {
        var cameras = _stage.Drawing.Cameras;
        for (var i = cameras.Count - 1; i >= 0; i--)
        {
            camera = cameras[i];
            var point = camera.ScreenToWorld(pixel);
            Touchable? exact = null;
            Touchable? near = null;
            foreach (var target in _targets)
            {
                if (!camera.Shows(target.SceneObject))
                    continue;

                switch (target.Test(point))
                {
                    case Touchable.Hit.Exact when IsInFront(target, exact): exact = target; break;
                    case Touchable.Hit.Near when IsInFront(target, near): near = target; break;
                }
            }

            if ((near is null || exact is { IsControl: true } || !IsInFront(near, exact) ? exact : near) is { } found)
                return found;
        }

        camera = null;
        return null;
    }

    private static bool IsInFront(Touchable target, Touchable? other)
    {
        if (other is null)
            return true;

        var (queue, otherQueue) = (target.Box?.Queue ?? 0, other.Box?.Queue ?? 0);
        return queue != otherQueue ? queue > otherQueue : target.SceneObject.World.M43 <= other.SceneObject.World.M43;
    }

    /// <summary>Without a target it met no widget.</summary>
    private readonly record struct Tap(SceneObject? Target, Vector2 Place, double Time);
}
