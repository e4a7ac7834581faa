using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Behaviours;

// Everything on dead land is grey. Healing lets the colours of things flash up, from living to as dead as the land still is, and grass
// grows over the ground as far as it is healed.
public sealed partial class Component_FilledWithDeath
{
    private const float SecondsForEachLevel = 0.25f;
    private const int AfterFlash = int.MaxValue;

    /// <summary>The grey of dead things leans to violet, as that of the land does.</summary>
    private static readonly Colour _ash = Colour.Parse("#ece2ff");

    private readonly List<SpriteRenderer> _sprites = [];
    private readonly List<GroundTile> _tiles = [];
    private readonly Dictionary<SpriteRenderer, (Material Material, Colour Colour)> _livingLook = [];
    private readonly Timer _flashTimer = new(SecondsForEachLevel);

    /// <summary>The level that the flash shows next.</summary>
    private int _flashLevel;

    private bool IsFlashing => _flashLevel <= DeadLevel.Level;

    /// <summary>After pictures came or went below the root.</summary>
    public void UpdateRendererSetAndAlignVisuals()
    {
        if (_root is null)
            return;

        _tiles.Clear();
        _sprites.Clear();
        _root.CollectBelow(_tiles, includeInactive: true);
        _root.CollectBelow(_sprites, includeInactive: true);
        foreach (var sprite in _sprites)
            // Light keeps its colours, and some things turn grey by themselves.
            if (!sprite.SharedMaterial.Additive && !DeadLevel.UsesMaterial(sprite.SharedMaterial))
                _livingLook.TryAdd(sprite, (sprite.SharedMaterial, sprite.Colour));
        Show(DeadLevel);
        ShowGround();
    }

    public void Flash()
    {
        _flashLevel = 0;
        _flashTimer.TimeTravelTo(0);
        Enabled = true;
    }

    private void StepFlash()
    {
        if (!IsFlashing)
            return;

        if (_flashTimer.Done)
        {
            Show(_flashLevel == 0 ? null : DeadLevels[_flashLevel]);
            _flashLevel++;
            _flashTimer.Reset();
        }

        _flashTimer.Update(Stage.Clock.Delta);
    }

    /// <param name="level">None shows the land as if it lived.</param>
    private void Show(DeadLevel? level)
    {
        foreach (var sprite in _sprites)
            if (!sprite.IsDestroyed && _livingLook.TryGetValue(sprite, out var living))
                (sprite.SharedMaterial, sprite.Colour) = level is null
                    ? living
                    : (level.GetSharedMaterialForHSV(living.Material.Hue), living.Colour * _ash);
    }

    private void ShowGround()
    {
        foreach (var tile in _tiles)
            if (!tile.IsDestroyed)
                tile.ShowDead(DeadLevel.Level, awake: 1 - _hp / _maxHP);
    }

    private void RestoreLook()
    {
        Show(null);
        foreach (var tile in _tiles)
            if (!tile.IsDestroyed)
                tile.ShowLiving();
    }
}
