namespace Quillmere.Engine.Widgets;

/// <summary>Explains the touchable widget on its object when the mouse rests on it or a finger holds it.</summary>
public sealed class Tooltip : Component
{
    private const float RestSeconds = 0.5f;

    public Touchable target = null!;

    private float _seconds;

    public string Text { get; set; } = "";

    protected override void OnStep()
    {
        var before = _seconds;
        _seconds = target.IsHovered || target.IsPressed ? _seconds + Stage.Clock.UnscaledDelta : 0;
        if (before < RestSeconds && _seconds >= RestSeconds && Text.Length > 0)
            Stage.Widgets.Tooltip.Show(SceneObject, Text);
        else if (before >= RestSeconds && _seconds == 0)
            Stage.Widgets.Tooltip.Hide();
    }
}
