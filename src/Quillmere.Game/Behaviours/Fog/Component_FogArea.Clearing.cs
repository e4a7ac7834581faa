/*
 * Takes a bank of fog off the board piece by piece. Unfog, or DEBUG_UnfogInstantly without the
 * sound, raises _isClearing and enables the component. OnStep then lifts a piece every 0.2 seconds
 * through UnfogATile and Clear, which also loads the cell below. When no piece is left,
 * DestroyFogArea removes the area from the fog map, destroys the face and has the neighbours look
 * again.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Behaviours;

// How the fog lifts: a piece at a time, and the land below comes up.
public sealed partial class Component_FogArea
{
    private const float SecondsForEachPiece = 0.2f;
    private const float SecondsToFlee = 0.6f;

    private readonly Timer _untilNextPiece = new(SecondsForEachPiece);
    /// <summary>
    /// Once raised it stays so. Tapped then ignores further taps, and SetVisibilityBasedOnNeighbors
    /// cannot hide the face.
    /// </summary>
    private bool _isClearing;

    public void Unfog()
    {
        DEBUG_UnfogInstantly();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_FogAreaCompleted);
    }

    /// <summary>Without the sound, for all areas at a time.</summary>
    public void DEBUG_UnfogInstantly()
    {
        // Init switched the component off, and OnStep needs it on.
        _isClearing = Enabled = true;
        _untilNextPiece.Reset();
        _face.m_root!.Active = true; // a hidden area has to come out for it: what is inactive does not step
        KillProgressMeter();
        TextObjectToggler?.SceneObject.Active = false;
        TapToUnlockToggler?.SceneObject.Active = false;
        TweenPulser?.Retire();
        // The face only shrinks here. It carries this component, so it must last until the final
        // piece is gone: ten pieces take about 2 seconds, the shrinking 0.6.
        Tween.ScaleToZero(_face, "Flee", SecondsToFlee);
    }

    /// <summary>The effect where a piece of this fog lifts.</summary>
    public string GetFogClearParticlePrefabName() =>
        IsAnyPremiumType() ? PrefabDB.kPrefabName_Particles_PremiumFogCleared
        : isKeyedFog ? PrefabDB.kPrefabName_Particles_FogCleared_CloudDungeon
        : PrefabDB.kPrefabName_Particles_FogCleared;

    protected override void OnStep()
    {
        if (Game.IsSimulationPaused || !_isClearing)
            return;

        _untilNextPiece.Update(Stage.Clock.Delta);
        if (_untilNextPiece.Going)
            return;

        _untilNextPiece.Reset();
        UnfogATile();
        // Asked after the piece is lifted, so the area goes in the same step as its last piece.
        if (Fog.Count == 0)
            DestroyFogArea();
    }

    /// <summary>With the piece over the corner of a large thing go all others over it, whomever they belong to.</summary>
    private void UnfogATile()
    {
        // Another area may have taken the last pieces through TakeFogAt since the previous step.
        if (Fog.Count == 0)
            return;

        var piece = Fog[0];
        // Taken out before the loop, or TakeFogAt could find this same piece again and it would be
        // cleared twice.
        Fog.RemoveAt(0);
        var (x, y) = SquareOf(piece);
        var fogMap = Board.Instance.m_fogMap;
        // The squares may belong to other areas, so each owner gives up its own piece and its list
        // stays true. These go silently, and the piece below makes the one sound for all.
        foreach (var square in Board.Instance.Fog_PreLoadCellEntity_GetDependentCellCoords(x, y) ?? [])
            if (fogMap.FoggedAt(square.X, square.Y) && fogMap.GetFogAreaAt(square.X, square.Y) is { } owner
                && owner.TakeFogAt(square.X, square.Y) is { } other)
                Clear(other, square.X, square.Y, withSound: false);
        Clear(piece, x, y, withSound: true);
    }

    private DrawnObject? TakeFogAt(int x, int y)
    {
        // Pieces are matched by grid square; none is found if the map marks fog where this area
        // has no piece.
        var piece = Fog.Find(piece => SquareOf(piece) == (x, y));
        if (piece is not null)
            Fog.Remove(piece);
        return piece;
    }

    private void Clear(DrawnObject piece, int x, int y, bool withSound)
    {
        Board.Instance.LoadCellDuringGameplay_Unfogged(x, y);
        Globals.CreateFromPrefabAt(GetFogClearParticlePrefabName(), piece.DrawnObjectPosition);
        if (withSound)
            AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_FogUnitCleared, piece.DrawnObjectPosition);
        // Comes after the effect and the sound, which both need the piece's position.
        piece.DestroyDrawnObject(DeathReasonID.PurposeFulfilled);
        // From here on the square no longer counts as fogged, so no later piece tries to clear it
        // again.
        Board.Instance.m_fogMap.Set(x, y, FogGroupID.NONE);
    }

    private void DestroyFogArea()
    {
        Board.Instance.m_fogMap.FogAreas.Remove(m_fogGroup);
        _face.DestroyDrawnObject(DeathReasonID.PurposeFulfilled);
        // By now the land is loaded, so neighbours that touch it can show their faces.
        NotifyNeighborsToCheckVisibility();
        if (!Game.TutorialOn)
            return;

        // In the tutorial, a player who has seen the drag lock tip gets the tip on the first
        // unfogging; otherwise an arrow points to the scroll lock.
        if (TomeTip.Tips[nameof(GameTipTypeID.Tip_ScreenDragLock)] is { EverViewed: true })
        {
            BouncingArrow.Disable(HelpArrowTypeID.ExitLevel);
            TomeTip.ShowGameTip(nameof(GameTipTypeID.Tip_FirstUnfog));
        }
        else
        {
            BouncingArrow.Enable(HelpArrowTypeID.ScrollLock);
        }
    }
}
