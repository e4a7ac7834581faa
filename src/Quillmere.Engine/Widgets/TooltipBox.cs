/*
 * Shows a single tooltip under the current UI root and reuses its scene objects for each text.
 * Show fills and places them at scale zero; Step, which has to run every frame, then grows the box
 * and decides when it goes. The objects belong to the root's scene and can be destroyed with it,
 * so their life is checked before use and they are built again when needed.
 */
using System.Numerics;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Texts;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// The one small box that explains a widget. It grows out of its arrow and goes with the next touch, with that widget or after a while.
/// </summary>
public sealed class TooltipBox
{
    private const float GrowSeconds = 0.16f;
    /// <summary>
    /// Counted from the start of growing, so the box stands at full size for 2.84 seconds.
    /// </summary>
    private const float ShownSeconds = 3;
    private const float MostWidth = 640;
    private const float Padding = 40;

    /// <summary>How far the arrow lies over the rim of the box. Above the box it must not reach the face, which is lighter there.</summary>
    private const float Overlap = 12;
    private const float OverlapAbove = 7;
    private const float SafeMargin = 48;

    private readonly Stage _stage;
    private Parts? _parts;
    /// <summary>
    /// Outlasts Hide, so it tells what is on screen only while IsShown is true.
    /// </summary>
    private (SceneObject About, string Text) _shown;
    private float _seconds;

    internal TooltipBox(Stage stage) => _stage = stage;

    public bool IsShown => _parts is { } parts && parts.Place.IsAlive() && parts.Place.Active;

    /// <summary>Points at an object with a few words.</summary>
    public void Show(SceneObject about, string text)
    {
        if (_stage.Widgets.Root is not { } root)
            return;

        if (IsShown && _shown == (about, text)) // a tap has shown it, and now the mouse rests there
        {
            // Renews the time without growing again: after 2 seconds the count falls back to 0.16,
            // where the scale is still 1. A box that is still growing just goes on.
            _seconds = MathF.Min(_seconds, GrowSeconds);
            return;
        }

        if (_parts is null || !_parts.Place.IsAlive())
            _parts = new Parts(root);
        (_shown, _seconds) = ((about, text), 0);
        _parts.Place.Active = true;
        _parts.Place.LocalScale = Vector3.Zero with { Z = 1 };
        // Has to come before PointAt, which places the box by the size that the text gives it.
        _parts.Write(text);
        _parts.PointAt(about, root);
    }

    public void Hide()
    {
        if (IsShown)
            _parts!.Place.Active = false;
    }

    internal void Step()
    {
        if (!IsShown)
        {
            if (_parts?.Place.IsAlive() == false)
                (_parts, _shown) = (null, default); // or the scene that it was in would stay in memory
            return;
        }

        _seconds += _stage.Clock.UnscaledDelta;
        var scale = MathF.Min(1, _seconds / GrowSeconds);
        _parts!.Place.LocalScale = new Vector3(scale, scale, 1);
        if (_seconds > ShownSeconds || IsTouchedAnew() || !_shown.About.IsActiveInScene)
            Hide();
    }

    /// <summary>
    /// Only a touch that begins counts, so a finger that is still holding the widget doesn't close
    /// its own tooltip.
    /// </summary>
    private bool IsTouchedAnew()
    {
        foreach (var touch in _stage.Input.Touches)
            if (touch.Phase == TouchPhase.Began)
                return true;
        return false;
    }

    private sealed class Parts
    {
        private readonly Image _box;
        private readonly Image _arrow;
        private readonly Label _label;

        public Parts(UiRoot root)
        {
            // Box, arrow and label are children of this object, so its scale and active state
            // govern them together and the growth starts at the arrow's tip.
            Place = new SceneObject("Tooltip", root.SceneObject) { Layer = UiRoot.UiLayer };
            Place.Add<Panel>(panel => (panel.Depth, panel.Size) = (int.MaxValue, Vector2.Zero));
            _box = Make<Image>("Box");
            _arrow = Make<Image>("Arrow");
            _label = Make<Label>("Text");
            _box.PictureName = "tooltip";
            _arrow.PictureName = "tooltip-arrow";
            (_label.Style, _label.FontSize) = (TextStyle.Get(root.Stage.Content, "number"), 40);
        }

        /// <summary>The tip of the arrow.</summary>
        public SceneObject Place { get; }

        public void Write(string text)
        {
            // Clears the limit that a longer text may have left, so that the label measures itself
            // afresh. A label of 300 by 50 gives a box of 380 by 90.
            _label.Width = float.NaN;
            _label.Text = text;
            if (_label.Width > MostWidth)
                _label.Width = MostWidth;
            _box.Size = _label.Size + new Vector2(2 * Padding, Padding);
        }

        public void PointAt(SceneObject about, UiRoot root)
        {
            var box = about.Get<Widget>();
            // Without a widget both corners are the origin of the object, and the arrow points
            // there.
            var (low, high) = (Bring(box?.Low ?? default), Bring(box?.High ?? default));
            // 1 puts the box above the object, -1 below it when the space up to the root's top
            // edge is too small.
            var side = high.Y + _box.Height + _arrow.Height + SafeMargin <= root.High.Y ? 1 : -1;
            var x = (low.X + high.X) / 2;
            // How far the box's centre may lie from the middle of the root. With a root 1920 wide
            // and a box of 380 it is 722, so for an object at x = 900 the box shifts by -178 while
            // the arrow stays. The lower bound of 0 keeps Math.Clamp from throwing when the box is
            // too wide; it is then centred.
            var room = MathF.Max(0, root.Width / 2 - SafeMargin - _box.Width / 2);
            Place.LocalPosition = new Vector3(x, side > 0 ? high.Y : low.Y, 0);
            _arrow.SceneObject.LocalPosition = new Vector3(0, side * _arrow.Height / 2, 0);
            _arrow.SceneObject.LocalAngles = new Vector3(0, 0, side > 0 ? 0 : 180);
            _box.SceneObject.LocalPosition = _label.SceneObject.LocalPosition =
                new Vector3(Math.Clamp(x, -room, room) - x,
                    side * (_arrow.Height - (side > 0 ? Overlap : OverlapAbove) + _box.Height / 2), 0);

            Vector2 Bring(Vector2 point)
            {
                var place = root.SceneObject.ToLocal(about.ToWorld(new Vector3(point, 0)));
                return new Vector2(place.X, place.Y);
            }
        }

        private T Make<T>(string name) where T : Widget, new() => new SceneObject(name, Place) { Layer = UiRoot.UiLayer }.Add<T>();
    }
}
