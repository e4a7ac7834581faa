using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>
/// The place in the interface where a board object is shown as an icon. It lives on there, and fills the widget of this place.
/// </summary>
public sealed class Component_View_DrawnObjectIcon : Component
{
    /// <summary>The nearest widget, unless another is named.</summary>
    public Widget? m_drawInFrontOf;

    /// <summary>More than 1 lets the icon grow beyond the widget.</summary>
    public float m_scale = 1;

    /// <summary>Off for places that come and go as a list scrolls.</summary>
    public bool PunchesOnAppearing = true;

    private bool _alignToBottom;
    private RenderQueueModifierID _order;
    private bool _isPlaced;

    public DrawnObject? DrawnObj { get; private set; }

    public bool HasDrawnObject => DrawnObj.IsAlive();

    public string PrefabNameOfDrawnObject => DrawnObj.OrNone()?.Definition?.PrefabName ?? "";

    /// <summary>Takes an icon in, in place of the one that it had. It appears in the next frame.</summary>
    public void AttachDrawnObject(DrawnObject drawnObject, bool alignToBottom,
        RenderQueueModifierID renderQueueModifier = RenderQueueModifierID.FRONT)
    {
        if (DrawnObj.IsAlive() && DrawnObj != drawnObject)
            DrawnObj.DestroyDrawnObject_UI_Icon();
        (DrawnObj, _alignToBottom, _order, _isPlaced) = (drawnObject, alignToBottom, renderQueueModifier, false);
        Enabled = true;
    }

    public void SetIconScale(float scale) => (m_scale, _isPlaced) = (scale, false);

    /// <summary>Draws attention to the icon, as also happens whenever this place appears.</summary>
    public void Punch()
    {
        if (_isPlaced && DrawnObj.OrNone()?.m_root is { } root)
            ObjectAnim.PlayNewUIIconObjectAppear(root);
    }

    protected override void OnEnable()
    {
        if (PunchesOnAppearing)
            Punch();
    }

    protected override void OnStep()
    {
        if (_isPlaced || !DrawnObj.IsAlive() || DrawnObj.m_root is not { } root)
            return;

        if (DrawnObj.State != MatchStateID.Icon)
        {
            ErrorSink.Report("Trying to Attach a DrawnObject to UI, but it isn't in the Icon state. Use DrawnObject.CreateIcon().");
            DrawnObj.DestroyDrawnObject();
            DrawnObj = null;
        }
        else if (TryPlace(root))
        {
            _isPlaced = true;
            PutInOrder(root);
            Globals.SetVisibility(root, VisibilityID.Visible);
        }
    }

    /// <summary>As large as the box allows. False while nothing can be measured yet.</summary>
    private bool TryPlace(SceneObject root)
    {
        var box = Get<Widget>();
        var unit = SceneObject.Scale.X;
        if (box is null || unit == 0 || Measure(root) is not { Size.X: > 0 } bounds)
            return false;

        var size = box.Size * m_scale;
        root.LocalScale /= Math.Max(bounds.Size.X / unit / size.X, bounds.Size.Y / unit / size.Y);

        bounds = Measure(root);
        var middle = SceneObject.ToWorld(new Vector3((box.Low + box.High) / 2, 0));
        var way = middle - bounds.Centre;
        if (_alignToBottom)
            way.Y -= (box.Height * unit - bounds.Size.Y) / 2;
        root.Position += way with { Z = 0 };
        return true;
    }

    private void PutInOrder(SceneObject root)
    {
        if ((m_drawInFrontOf ?? SceneObject.FindAbove<Widget>()) is { } widget)
            root.GetOrAdd<Component_RenderQueueModifier>().Init(widget, _order);
        else
            ErrorSink.Report("Could not find main widget on Component_View_DrawnObjectIcon.");
    }

    private static Bounds Measure(SceneObject root) => Globals.GetTotalBounds(root);
}
