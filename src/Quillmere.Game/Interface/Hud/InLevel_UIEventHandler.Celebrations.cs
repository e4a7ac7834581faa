/*
 * Shows headlines and fireworks over the board. ShowBanner shows its text at once, while
 * ShowVictoryAnimation waits through Attention until the player is free. The guide's fireworks run
 * as a routine that spreads several bursts over time, each made by PlayFirework.
 */
using System.Numerics;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Interface;

// Headlines for the good moments of play, and fireworks for the guide.
public sealed partial class InLevel_UIEventHandler
{
    public Label HeadlineGeneric_Label = null!;
    public Component_View_UITransition HeadlineGeneric_Transitioner = null!;
    public Component_View_UITransition Headline_DragonsAsleep_Transitioner = null!;
    public Component_View_UITransition Headline_DragonsAsleep_WorldMapArrowReminder = null!;
    public Component_VictoryPopup victoryPopup = null!;

    /// <summary>A headline over the board, which goes by itself.</summary>
    public void ShowBanner(string text)
    {
        // Expects finished text, whereas ShowVictoryAnimation takes a localization key.
        HeadlineGeneric_Label.Text = CPRConverter.GetNumberByLocalize(text);
        HeadlineGeneric_Transitioner.Show(playOpenPageSound: false);
    }

    /// <summary>Comes once the player can see it.</summary>
    public void ShowVictoryAnimation(string victoryTextLocKey) => Attention.WhenFree(() =>
    {
        // Popup, sound and fireworks sit in one callback so that they start together, however long
        // the wait was.
        victoryPopup.Show(ScriptLocalization.Get(victoryTextLocKey));
        AudioManager.Instance.Play(AudioManager.Instance.SFX_MediumCelebration_7);
        Globals.Instance.PlayFireworks(2);
    });

    /// <summary>For the guide, who is awake again.</summary>
    public void PlayZezaFireworks() => StartRoutine(ShowZezaFireworks());

    /// <summary>
    /// One burst comes at once in the middle, then two more after 0.2 to 0.4 seconds each, so the
    /// last comes 0.4 to 0.8 seconds after the first.
    /// </summary>
    private static IEnumerator<Wait> ShowZezaFireworks()
    {
        const int Followers = 2;
        PlayFirework(Vector3.Zero);
        for (var i = 0; i < Followers; i++)
        {
            // The player may leave during this wait, so the place is checked again before each
            // further burst.
            yield return Wait.Seconds(Globals.Random(0.2f, 0.4f));
            if (!Game.InLevelOrHome)
                yield break;

            PlayFirework(new Vector3(Globals.Random(-2, 2), Globals.Random(-1, 3), 0));
        }
    }

    /// <summary>
    /// The offset counts from the screen's center in world units, so zero is the middle of what the
    /// player sees.
    /// </summary>
    private static void PlayFirework(Vector3 offset)
    {
        Globals.CreateFromPrefabAt("FireworksFX", GuiManager.GetScreenCenterInWorldSpace() + offset);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Bundle_ZezaAppear_Fireworks, BundlePlayTypeID.Random);
    }
}
