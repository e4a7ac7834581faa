using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>Shows its own picture of a locked chest instead of that of the object above.</summary>
public sealed class LockedChestTestGraphicSwap : Component
{
    private const int Frames = 2; // whoever shows the chest may switch the old picture on again at first

    private SpriteRenderer? _originalArt;
    private SpriteRenderer? _newArt;
    private int _updatedFrames;

    /// <summary>Also called where the component itself does not stay.</summary>
    public void Init()
    {
        _originalArt = SceneObject.Parent?.Get<SpriteRenderer>();
        _newArt = Get<SpriteRenderer>();
        if (_newArt is null)
            ErrorSink.Report("Could not get new chest art! We need it set, "
                + $"as this is the new default as of 5/15/2018! chest: {SceneObject.Parent?.Name}");
        SetChestGraphic();
    }

    public void SetChestGraphic()
    {
        _originalArt?.Enabled = false;
        _newArt?.Enabled = true;
    }

    protected override void OnStart() => Init();

    protected override void OnStep()
    {
        SetChestGraphic();
        if (++_updatedFrames >= Frames)
            Enabled = false;
    }
}
