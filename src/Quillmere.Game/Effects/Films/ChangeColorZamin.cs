using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Effects;

/// <summary>The ground of a cell in a film, which its timeline switches between a dark and a bright look.</summary>
public sealed class ChangeColorZamin : Component
{
    private const float Slowness = 5;
    private const float BlendLength = 0.15f;

    public Cell? _cell;
    public SpriteRenderer? _sprite;
    public Colour _hideColor;
    public Colour _ShowColor;
    public Colour _hideColorSide = new(1, 0.1254902f, 0.4f);
    public Colour _ShowColorSide = new(1, 0.5f, 0.5f);
    public bool _active = true;

    /// <summary>The face changes at once, and the side not at all.</summary>
    public bool _fourceSetActive;

    private Colour _face;
    private Colour _side;
    private bool _wasActive;
    private bool _isBlending;
    private float _blend;

    private Colour WantedFace => _active ? _ShowColor : _hideColor;

    private Colour WantedSide => _active ? _ShowColorSide : _hideColorSide;

    protected override void OnStart()
    {
        _wasActive = _active;
        SetForceColor();
    }

    protected override void OnStep()
    {
        if (_active != _wasActive)
            (_wasActive, _isBlending, _blend) = (_active, true, 0);
        if (!_isBlending)
            return;

        _blend += Stage.Clock.Delta / Slowness;
        (_face, _side, _isBlending) = _fourceSetActive ? (WantedFace, _side, false)
            : _blend > BlendLength ? (WantedFace, WantedSide, false)
            : (Towards(_face, WantedFace), Towards(_side, WantedSide), true);
        SetColor();
    }

    public void SetColor()
    {
        _sprite?.Colour = _face;
        if (_cell is null)
            return;

        foreach (var tuft in _cell.TuftLocators)
            SpriteAt(tuft)?.Colour = _face;
        SpriteAt(_cell.VerticalFaceLocator)?.Colour = _side;
    }

    public void SetForceColor()
    {
        (_face, _side) = (WantedFace, WantedSide);
        SetColor();
    }

    /// <summary>For whoever sets a film up: takes the cell and the colour of its own object, and chooses the dark look to match.</summary>
    public void GetColor()
    {
        var lightTile = Colour.Parse("#542579");
        (_cell, _sprite) = (Get<Cell>(), Get<SpriteRenderer>());
        _ShowColor = _sprite?.Colour ?? Colour.White;
        _hideColor = Colour.Parse(_ShowColor == lightTile ? "#540953" : "#270939");
        (_hideColorSide, _ShowColorSide) = (Colour.Parse("#ff2066"), new Colour(1, 0.5002953f, 0.5002953f));
        _side = _ShowColorSide;
    }

    private static SpriteRenderer? SpriteAt(SceneObject? locator) =>
        locator?.Children is [var first, ..] ? first.Get<SpriteRenderer>() : null;

    private static float Brightness(Colour colour) => MathF.Max(colour.R, MathF.Max(colour.G, colour.B));

    /// <summary>Hue and saturation are those of the goal at once; only the brightness is on its way.</summary>
    private Colour Towards(Colour shown, Colour goal)
    {
        var (brightness, full) = (float.Lerp(Brightness(shown), Brightness(goal), _blend), Brightness(goal));
        return full > 0 ? new Colour(goal.R * brightness / full, goal.G * brightness / full, goal.B * brightness / full)
            : new Colour(brightness, brightness, brightness);
    }
}
