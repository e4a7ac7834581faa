using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>Floats over the silhouette of a key and shows whether its keyhole can be opened.</summary>
public sealed class Component_KeyIndicator : Component
{
    public Colour aliveColor = Colour.White;
    public Colour deadColor;
    public SpriteRenderer spriteRenderer = null!;

    /// <summary>Shown while the land below is alive.</summary>
    public SceneObject particleSystem = null!;

    /// <summary>Shown while the right thing stands there.</summary>
    public SceneObject pendingUnlockParticles = null!;

    /// <summary>Shows in colour whose shadow it is.</summary>
    public SpriteRenderer wanted = null!;

    public void ShowWanted(SpriteRenderer thing)
    {
        const float Room = 0.78f;
        wanted.Picture = thing.Picture;
        var box = wanted.Bounds;
        var scale = Room / MathF.Max(box.Size.X, box.Size.Y);
        wanted.SceneObject.LocalScale = new Vector3(scale, scale, 1);
        wanted.SceneObject.LocalPosition = (wanted.SceneObject.Position - box.Centre) * scale;
    }

    public void MakeDead() => Show(deadColor, withParticles: false);

    public void MakeAlive() => Show(aliveColor, withParticles: true);

    public void ValidUnlockPending() => pendingUnlockParticles.Active = true;

    public void ValidUnlockPending_Ended() => pendingUnlockParticles.Active = false;

    /// <summary>Says what the silhouette waits for. The popup goes by itself.</summary>
    public void ShowInfoPopup()
    {
        const float Above = 1.1f;
        if (Globals.CreateFromPrefab(PrefabDB.kPrefabName_KeyObject_Popup) is not { } popup)
            return;

        popup.SetParent(Board.InWorldUIRoot);
        popup.LocalScale = Component_ProgressMeter.k_ViewtoWorldProgressMeterScale;
        popup.Position = SceneObject.Position + new Vector3(0, Above, 0);
    }

    private void Show(Colour colour, bool withParticles) => (spriteRenderer.Colour, particleSystem.Active) = (colour, withParticles);
}
