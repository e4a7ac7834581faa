/*
 * Puts a banner made from a prefab over the interface, writes the text of the level on it and
 * lands its stars one after another. Show creates the banner, places it under the root of the
 * widgets and starts LandStars on it, while OnStep keeps the rays turning.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Interface;

/// <summary>Praises the player for a won level and counts the stars. The next level puts an end to it.</summary>
public sealed class LevelBanner : Component
{
    private const float PauseBeforeStars = 0.5f;
    /// <summary>
    /// Counted from the start of one star to the start of the next, so it contains the landing:
    /// 0.35 less 0.18 leaves 0.17 seconds of rest. It must not be shorter than LandingSeconds.
    /// Three stars set off at about 0.5, 0.85 and 1.2 seconds.
    /// </summary>
    private const float PauseBetweenStars = 0.35f;
    private const float LandingSeconds = 0.18f;
    private const float SizeInFlight = 2.4f;
    private const float DegreesPerSecond = 12;

    public Label level = null!;
    public SceneObject rays = null!;
    public List<SceneObject> stars = [];

    /// <summary>Shows the banner over everything else.</summary>
    public static void Show(LevelData level)
    {
        // The root is looked up first, so no banner is created that would have nowhere to go.
        if (Engine.Stage.Current.Widgets.Root is not { } root || Globals.CreateFromPrefab(nameof(LevelBanner)) is not { } created)
            return;

        created.SetParent(root.SceneObject, keepPlace: false);
        var banner = created.Get<LevelBanner>()!;
        banner.level.Text = level.LevelBanner;
        banner.StartRoutine(banner.LandStars(level.GetNumStarGoalsComplete()));
    }

    /// <summary>
    /// Scaled by the time of the step, so the speed does not depend on the frame rate; a full turn
    /// takes 30 seconds.
    /// </summary>
    protected override void OnStep() => rays.LocalAngles += new System.Numerics.Vector3(0, 0, -DegreesPerSecond * Stage.Clock.Delta);

    private IEnumerator<Wait> LandStars(int earned)
    {
        yield return Wait.Seconds(PauseBeforeStars);
        // Never runs past the stars on the banner, however many goals are complete.
        for (var i = 0; i < Math.Min(earned, stars.Count); i++)
        {
            // In a language written from right to left the first of three stars is stars[2]. The
            // sound still follows i, so the order of the sounds stays the same.
            var star = stars[LocalizeDetect.IsRight2Left ? stars.Count - 1 - i : i];
            star.Active = true;
            // Enlarged before the tween starts, so that the star comes down from 2.4 times its
            // size.
            star.LocalScale *= SizeInFlight;
            Tween.ScaleTo(star, "Land", LandingSeconds, 1, 1, TweenLoopID.None);
            yield return Wait.Seconds(LandingSeconds);
            AudioManager.Instance.Play(SoundOf(i));
            Globals.CreateUIParticles("ParticleRoot_GoalCompleteUI", star);
            yield return Wait.Seconds(PauseBetweenStars - LandingSeconds);
        }
    }

    /// <summary>
    /// The third sound also serves any star after the third.
    /// </summary>
    private static SoundClip? SoundOf(int star)
    {
        var audio = AudioManager.Instance;
        return star switch
        {
            0 => audio.SFX_StarAppearsOnWinScreen_Star1,
            1 => audio.SFX_StarAppearsOnWinScreen_Star2,
            _ => audio.SFX_StarAppearsOnWinScreen_Star3,
        };
    }
}
