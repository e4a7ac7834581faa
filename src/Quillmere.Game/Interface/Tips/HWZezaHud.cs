/*
 * Changes the guide's face for a few seconds, plays her sounds and shows her two bubbles.
 * SetExpression starts ShowExpression, which bounces the portrait, plays a clip, swaps the face,
 * waits, and then brings back the usual one. While it runs, isAnimating turns further expressions
 * away. OnCreate fetches the clips and hides the bubbles, and OnEnable starts again from the usual
 * face. The bubbles have timers of their own and do not depend on the face.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Timelines;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>The guide's portrait, which shows what she thinks of the player's doings, and her speech bubbles.</summary>
public sealed class HWZezaHud : Component
{
    /// <summary>
    /// In seconds; the generic bubble stays up for as long as the goal bubble.
    /// </summary>
    public const float K_GOAL_DURATION = 5;
    public const float K_EXPRESSION_DURATION_MIN = 2;
    public const float K_EXPRESSION_DURATION_MAX = 5;

    public Image faceSprite = null!;

    /// <summary>They blink, which only her usual face does.</summary>
    public Image eyelids = null!;

    /// <summary>Has the clip "Bounce".</summary>
    public Timeline animator = null!;

    public HWGoalSpeechBubble goalBubble = null!;
    public HWGenericSpeechBubble genericBubble = null!;

    // Names of bundles.
    public string happyClips = "";
    public string worriedClips = "";
    /// <summary>
    /// Played for Expression.Excited.
    /// </summary>
    public string attentionCLips = "";
    public string impressedClips = "";
    public string surprisedClips = "";

    /// <summary>
    /// An expression needs an entry here to be shown: SetExpression reports one that is missing and
    /// leaves the face alone, and NameOfFace would throw. The keys are also the list of faces that
    /// OnEnable prepares.
    /// </summary>
    private static readonly Dictionary<Expression, string> _spriteNames = new()
    {
        [Expression.Normal] = "normal",
        [Expression.Happy] = "happy",
        [Expression.Excited] = "excited",
        [Expression.Worried] = "worried",
        [Expression.Surprised] = "surprised",
        [Expression.Impressed] = "impressed",
    };

    /// <summary>
    /// Filled in OnCreate. Normal has no entry, so PlayRandomSound is silent for it.
    /// </summary>
    private readonly Dictionary<Expression, SoundClip[]> _clips = [];

    public enum Expression { Normal, Happy, Excited, Worried, Surprised, Impressed }

    /// <summary>An expression is showing.</summary>
    public bool isAnimating { get; private set; }

    /// <summary>Towards the board.</summary>
    private static int Look => LocalizeDetect.IsRight2Left ? -6 : 6;

    /// <param name="expression">How she looks for a while.</param>
    /// <param name="chance">How likely she does.</param>
    public void SetExpression(Expression expression, float chance)
    {
        if (Globals.RandomFloat() <= chance)
            SetExpression(expression);
    }

    public void SetExpression(Expression expression)
    {
        if (!SceneObject.IsActiveInScene)
            return;

        // A name that is missing is reported even while another face shows. A known expression is
        // dropped, not queued, if one is showing already or the player is in a home or event area;
        // otherwise it lasts a random time between 2 and 5 seconds.
        if (!_spriteNames.ContainsKey(expression))
            Reports.Info($"[ZezaHUD] Expression is not found: {expression}");
        else if (!isAnimating && !Game.InAHomeArea && !Game.InAnEventArea)
            StartRoutine(ShowExpression(expression, new RangeF(K_EXPRESSION_DURATION_MIN, K_EXPRESSION_DURATION_MAX).Random()));
    }

    /// <summary>
    /// Does not look at isAnimating or change the face, so a tap on the guide can sound while an
    /// expression is showing.
    /// </summary>
    public void PlayRandomSound(Expression expression)
    {
        if (_clips.TryGetValue(expression, out var clips))
            AudioManager.Instance.Play(clips, BundlePlayTypeID.Random);
    }

    /// <summary>Tells for a while what wins the level.</summary>
    public void ShowGoalBubble(string goalPrefabName, int count)
    {
        // A goal that is not among the match object definitions brings up no bubble at all.
        if (!SceneObject.IsActiveInScene || Game.InAnEventArea || !MatchObjectDefinition.Definitions.ContainsKey(goalPrefabName))
            return;

        goalBubble.SceneObject.Active = true;
        goalBubble.SetInfo(goalPrefabName, count);
        // Asked for again after 3 seconds, the bubble stays a full 5 from then on, because
        // HideAfter stops its earlier countdown.
        goalBubble.HideAfter(K_GOAL_DURATION);
    }

    /// <summary>
    /// Follows the same steps as the goal bubble, with no check of a name. An empty info hides the
    /// smaller line.
    /// </summary>
    public void ShowGenericBubble(string spriteName, string text, string info)
    {
        if (!SceneObject.IsActiveInScene || Game.InAnEventArea)
            return;

        genericBubble.SceneObject.Active = true;
        genericBubble.SetInfo(spriteName, text, info);
        genericBubble.HideAfter(K_GOAL_DURATION);
    }

    public void HideGenericBubble() => genericBubble.SceneObject.Active = false;

    public void OnTapGoalBubble() => goalBubble.SceneObject.Active = false;

    public void OnTapZezaWorldMap() => HideGenericBubble();

    /// <summary>She likes to be tapped.</summary>
    public void OnTapZeza() => PlayRandomSound(Expression.Happy);

    protected override void OnCreate()
    {
        _clips[Expression.Happy] = Find(happyClips);
        _clips[Expression.Excited] = Find(attentionCLips);
        _clips[Expression.Worried] = Find(worriedClips);
        _clips[Expression.Surprised] = Find(surprisedClips);
        _clips[Expression.Impressed] = Find(impressedClips);
        goalBubble.SceneObject.Active = false;
        HideGenericBubble();
    }

    protected override void OnEnable()
    {
        // Also clears isAnimating, so an expression that was cut short cannot block the later
        // ones.
        ShowUsualFace();
        // Done at each enabling, since the names carry the present Look, which turns with the
        // reading direction.
        foreach (var expression in _spriteNames.Keys)
            Stage.Content.Pictures.PaintAhead(Stage, NameOfFace(expression));
    }

    protected override void OnDisable() => HideGenericBubble();

    /// <summary>
    /// Happy gives "guide?happy&amp;look=6", or "look=-6" when the language reads from right to
    /// left. Throws for an expression without a sprite name.
    /// </summary>
    private static string NameOfFace(Expression expression) => $"guide?{_spriteNames[expression]}&look={Look}";

    /// <summary>
    /// An empty name means that there is no bundle, and gives an empty array without asking the
    /// content for it.
    /// </summary>
    private SoundClip[] Find(string bundle) => bundle.Length > 0 ? Stage.Content.Sounds.GetBundle(bundle) : [];

    private IEnumerator<Wait> ShowExpression(Expression expression, float seconds)
    {
        isAnimating = true;
        animator.Play("Bounce");
        PlayRandomSound(expression);
        ShowFace(expression);
        yield return Wait.Seconds(seconds);
        ShowUsualFace();
    }

    /// <summary>
    /// Face and flag are put back together: the flag alone would let a new expression start over an
    /// old face, and the face alone would block all that follow.
    /// </summary>
    private void ShowUsualFace()
    {
        ShowFace(Expression.Normal);
        isAnimating = false;
    }

    private void ShowFace(Expression expression)
    {
        faceSprite.Picture = Stage.Content.Pictures.Get(NameOfFace(expression));
        eyelids.Picture = Stage.Content.Pictures.Get($"guide-lids?look={Look}");
        eyelids.SceneObject.Active = expression == Expression.Normal;
    }
}
