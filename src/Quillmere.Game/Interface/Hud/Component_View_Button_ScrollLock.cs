/*
 * Switches the lock of the view, and shows its state by four pairs of objects that are active in
 * turn. The state is kept in the game's ScrollLock_SavedState, and SetScrollLockState writes it
 * together with the camera's isLocked. Loading a level applies the saved state again; a press
 * applies its opposite.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>The button that keeps the view where it is.</summary>
public sealed class Component_View_Button_ScrollLock : Component
{
    public SceneObject Obj_LockBright = null!;
    public SceneObject Obj_LockDark = null!;
    public SceneObject Obj_ArrowsLight = null!;
    public SceneObject Obj_ArrowsDark = null!;
    public SceneObject Obj_BorderLocked = null!;
    public SceneObject Obj_BorderUnlocked = null!;
    public SceneObject Obj_LabelLocked = null!;
    public SceneObject Obj_LabelUnlocked = null!;

    private static bool IsLocked => Game.Instance?.ScrollLock_SavedState == true;

    public void Init_LevelLoaded()
    {
        SetScrollLockState(IsLocked);
        // Only the button goes; the saved lock has been applied to the camera by then.
        if (Game.InAnEventArea_Type2_ScorePuzzle)
            SceneObject.Active = false;
    }

    public void SetScrollLockState(bool setScrollLockActive)
    {
        const float Magnitude = 0.65f;
        var locks = setScrollLockActive;
        Obj_ArrowsDark.Active = Obj_LockBright.Active = Obj_BorderLocked.Active = Obj_LabelLocked.Active = locks;
        Obj_ArrowsLight.Active = Obj_LockDark.Active = Obj_BorderUnlocked.Active = Obj_LabelUnlocked.Active = !locks;
        // Without a game nothing is saved, and IsLocked then reads as false.
        Game.Instance?.ScrollLock_SavedState = locks;
        CameraManager.Instance?.isLocked = locks;
        Tween.PunchScale(locks ? Obj_LabelLocked : Obj_LabelUnlocked, locks ? "ScrollLock_Active" : "ScrollLock_DeActive", Magnitude);
    }

    public void Event_ButtonPressed()
    {
        SetScrollLockState(!IsLocked);
        TomeTip.ShowGameTip(GameTipTypeID.Tip_ScreenDragLock);
        BouncingArrow.Disable(HelpArrowTypeID.ScrollLock);
        var audio = AudioManager.Instance;
        // IsLocked is read after the switch and gives the new state, so a press that locks plays
        // the Off sound.
        audio.Play(IsLocked ? audio.SFX_OptionToggleOff : audio.SFX_OptionToggleOn); // it is the moving that is switched off
    }
}
