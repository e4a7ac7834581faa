/*
 * Turns simple public calls into motions, sounds and switched objects. OnStart hides the ground
 * squares; PlaySoundMerge shows them at once, and ActiveAllGroundSquares after a delay. The camera
 * calls share the helpers Zoom, Move and Shake, which do nothing when their target is missing, and
 * the sound calls skip a missing player likewise. A film can thus leave these out, but Active01
 * does need its objects.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;

namespace Quillmere.Effects;

/// <summary>The director of a film: the events of its timeline move the camera, switch the scenery and play sounds through it.</summary>
public sealed class ActiveObjectByAnimation : Component
{
    /// <summary>The first gives way to the second.</summary>
    public SceneObject[] _objects = [];

    /// <summary>
    /// Plays the clips that the caller names and ends the film; _playSoundanimation plays the names
    /// fixed in this class.
    /// </summary>
    public PlaySoundanimation? _soundManager;
    public CameraView? _cam;
    public float _SizeCam;
    public float _shak = 0.3f;
    public Vector3 moveLocalXCamera = new(6.88f, 17.8f, -10);

    /// <summary>Carries the camera, and is what shakes.</summary>
    public SceneObject? _rootCamera;

    public SceneObject? _particle;
    public PlaySoundanimation? _playSoundanimation;
    public SceneObject[] _allGroundSquares = [];
    public RunAnimationItem[] allRunAnimationItem = [];

    /// <summary>Seconds between one vanishing prop and the next.</summary>
    public float SpeedScaleAll = 0.01f;

    /// <summary>
    /// Seconds from ActiveAllGroundSquares until the squares appear.
    /// </summary>
    public float TimeForBlure = 2;

    protected override void OnStart() => ShowGround(false);

    /// <summary>
    /// Needs at least two entries in _objects; with fewer, the index throws.
    /// </summary>
    public void Active01() => (_objects[0].Active, _objects[1].Active) = (false, true);

    public void PlaySound(string clip) => _soundManager?.PlaySound(clip, 1);

    public void EndFilm() => _soundManager?.EndFilm();

    public void PunchedAllChild()
    {
        // Searches the hierarchy below this object, whereas ScaleDownAll goes by the list in
        // allRunAnimationItem.
        foreach (var prop in SceneObject.GetAllBelow<RunAnimationItem>())
            Stage.Motions.PunchScale(prop.SceneObject, new Vector3(0.2f, 0.2f, 1), new Pace(0.5f));
        Playparticle();
    }

    public void Playparticle() => _particle?.Active = true;

    /// <summary>
    /// All three motions start together; the shake lasts 0.2 seconds longer than the zoom and the
    /// move.
    /// </summary>
    public void PunchCamera()
    {
        Zoom(_SizeCam, seconds: 0.3f);
        Shake(seconds: 0.5f);
        Move(seconds: 0.3f);
    }

    public void ZoomCamera(float zoom) => Zoom(zoom, seconds: 0.2f);

    public void MoveCamera() => Move(seconds: 0.2f);

    public void ShakeCamera() => Shake(seconds: 0.3f);

    /// <summary>
    /// Always zooms to a half height of 4, regardless of _SizeCam.
    /// </summary>
    public void PuchcameraVir1() => Zoom(4, seconds: 0.3f);

    public void ScaleDownAll() => StartRoutine(ScaleDownAllGroundSquares());

    public void PlaySoundMerge()
    {
        HealtSoundPlay();
        _playSoundanimation?.PlaySound("SFX_Appear_HeroObject", 1);
        ShowGround(true);
    }

    public void ActiveAllGroundSquares() => Stage.Motions.Call(SceneObject, TimeForBlure, BlureTimed);

    public void BlureTimed() => ShowGround(true);

    public void PlaymagicSound() => _playSoundanimation?.PlaySound("JeweledEggAppears", 1);

    public void PlaySoundClickCollect() => _playSoundanimation?.PlaySound("JeweledEggCollected", 0.5f);

    public void HealtSoundPlay() => _playSoundanimation?.PlaySound("JeweledEggCollectedFinal", 1);

    public void PlaySoundConfirmEggDecision() => _playSoundanimation?.PlaySound("ConfirmEggDecision", 1);

    public void PlaySoundClickCollectCollect() => _playSoundanimation?.PlaySound("JeweledEggCollected", 1);

    private void ShowGround(bool isShown)
    {
        foreach (var square in _allGroundSquares)
            square.Active = isShown;
    }

    private void Zoom(float size, float seconds)
    {
        // Starts from the present half height, so from 6 to 4 it passes 5 halfway through.
        if (_cam is { } camera)
            Stage.Motions.Change(camera.SceneObject, camera.HalfHeight, size, new Pace(seconds, Ease.Linear),
                now => camera.HalfHeight = now);
    }

    private void Move(float seconds)
    {
        // The goal is local to the parent, so the camera can travel while _rootCamera shakes.
        if (_cam is not null)
            Stage.Motions.MoveTo(_cam.SceneObject, moveLocalXCamera, new Pace(seconds, Ease.Linear) { Local = true });
    }

    private void Shake(float seconds)
    {
        if (_rootCamera is not null)
            Stage.Motions.ShakePosition(_rootCamera, new Vector3(_shak), new Pace(seconds));
    }

    private IEnumerator<Wait> ScaleDownAllGroundSquares()
    {
        // Each prop starts SpeedScaleAll seconds after the one before, in list order, without
        // waiting for that one to finish shrinking.
        foreach (var prop in allRunAnimationItem)
        {
            prop.ScaleDownZero();
            yield return Wait.Seconds(SpeedScaleAll);
        }
    }
}
