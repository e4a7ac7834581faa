/*
 * Opens over a running level, softens the music and offers the ways out. Both exits go through
 * Leave, which checks that a level is there and no scene change is running, while a reset first
 * asks in a second popup. Hide brings the music back unless _suppressMusicFadeIn says that the
 * level is ending.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>The ways out of a level that is not over: to the map, to the camp, or to begin it anew.</summary>
public sealed class Component_View_ModalLevelOptions : Component
{
    private const string FreeReturn = "Script/LevelOptions_Body_Free";

    private static readonly Colour _grey = new(0.5f, 0.5f, 0.5f);

    public Component_View_UITransition m_uiTransitioner = null!;
    public Widget m_screenBackdrop = null!;
    public Button m_buttonLoadHome = null!;
    public Button m_buttonReset = null!;
    public Widget m_buttonLoadHome_arrowSprite = null!;
    public Label m_buttonLoadHomeLabel = null!;
    public Label m_buttonResetLabel = null!;
    public Label m_labelBody = null!;

    /// <summary>The level ends, and its music with it.</summary>
    private bool _suppressMusicFadeIn;

    public void Show()
    {
        MusicManager.AudioPlayer.FadeToSoft(1);
        // Without a current level the comparison with null is false, and the usual body text
        // stays.
        if (Game.Instance?.CurrentLevel?.Data.EnergyCost < 1)
            m_labelBody.Get<Localize>()?.Term = FreeReturn;
        m_uiTransitioner.Show();
        // A score puzzle shows neither the body text nor the reset button.
        if (!Game.InAnEventArea_Type2_ScorePuzzle)
            return;

        m_labelBody.Opacity = 0;
        m_buttonReset.SceneObject.Active = false;
    }

    public void Hide()
    {
        if (!_suppressMusicFadeIn)
            MusicManager.AudioPlayer.FadeIn(1);
        m_uiTransitioner.Hide();
    }

    /// <summary>There is no way back to true.</summary>
    public void SetResetButtonEnabled(bool enabled)
    {
        if (!enabled)
            Disable(m_buttonReset, m_buttonResetLabel);
    }

    public void Event_WorldButtonPressed() => Leave(static game => game.Request_LoadWorldMap());

    /// <summary>
    /// Leave has found a current level before it runs this, so the report has one to name.
    /// </summary>
    public void Event_CampButtonPressed() => Leave(static game =>
    {
        game.Request_LoadHome(fallbackToWorld: false);
        Reports.Info("LevelEndEvent-------------------------------");
        VisitReports.SendCampEnter(game.CurrentLevel!);
    });

    public void Event_ResetLevelButtonPressed()
    {
        // The options close while the question is still open; nothing is reset until
        // Event_ResetLevelConfirmed runs.
        PopupManager.Show(
            ModalGeneric2ButtonDefinition.Presets.Simple2Button(
                ScriptLocalization.Get("Script/Dialog_ResetLevel_Title"), ScriptLocalization.Get("Script/Dialog_ResetLevel_Body"),
                ScriptLocalization.Get("Script/Button_Reset"), obscureScreen: true, Event_ResetLevelConfirmed),
            PopupAdditionMode.STACK);
        Hide();
    }

    public void Event_ResetLevelConfirmed()
    {
        // The level may have been won while the question stood open; a finished level is not
        // reset.
        if (Game.Instance?.CurrentLevel is not { LevelComplete: false } level)
            return;

        level.SetState(LevelStateID.Resetting);
        _suppressMusicFadeIn = true;
        VisitReports.NoteRestart(level);
    }

    public void Event_CloseBoxPressed() => Hide();

    protected override void OnCreate()
    {
        GuiManager.StretchBackdropSpriteAcrossScreen(m_screenBackdrop, SceneObject);
        // A tap outside takes the same Hide as the close box, so the music returns then too.
        Get<Component_View_CloseWithExternalTap>()?.Event_ToCallWhenHideIsActivated = Hide;
        // Without an unlocked camp, or without a game, the camp button turns grey and gives its
        // reason.
        if (Game.Instance is { IsCampUnlocked: true })
            return;

        Disable(m_buttonLoadHome, m_buttonLoadHomeLabel);
        m_buttonLoadHome.Reason = ScriptLocalization.Get("Script/LevelOptions_NoCampYet");
        m_buttonLoadHome_arrowSprite.Enabled = false;
    }

    private static void Disable(Button button, Label label) => (button.IsUsable, label.TextColour) = (false, _grey);

    private void Leave(Action<Game> go)
    {
        // A second press during a scene change does nothing, so only one destination is asked for.
        if (Game.IsChangingScenes || Game.Instance is not { CurrentLevel: { } level } game)
            return;

        if (!Game.InAnEventArea_Type2_ScorePuzzle)
            AndroidBackPathItem.AddLevel(level.ID);
        go(game);
        // Must be set before Hide, which reads it to decide about the music.
        _suppressMusicFadeIn = true;
        Hide();
    }
}
