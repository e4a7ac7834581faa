/*
 * Gives one place on the map its look in either layout. InitLook runs once, from Init, when the
 * place's levels are known: it keeps the scale, decides whether the land can look dead, fills the
 * texts and makes the progress label and the trophy. It ends with UpdateElementVisibility, which
 * may be called again when progress has changed. That updates the second layout's sprites, size
 * and pulse, then the dead land, then the stars. The fields _nextIndicator and _death remember
 * what was made, so a repeated call with nothing changed adds nothing.
 */
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Levels;

// How a place shows whether it is locked, next or won. The marks that pulse in the second layout are templates in MapPlaces.xml.
public sealed partial class WorldMapLocation
{
    public const float k_lockedLevelScaleFactor = 0.66f;

    // What the scene fills for both layouts.
    public SceneObject? m_challengeIconLocator;
    public Localization_TextObjectToggler? TextToggler_LevelName;
    public Localization_TextObjectToggler? TextToggler_LevelNumber;
    public SceneObject? BigHomeStar;
    public Localization_TextObjectToggler? BigHomeStar_StarCount;

    // For the first layout.
    public SceneObject? MainIcon;
    public Localization_TextObjectToggler? TextToggler_InProgressIndicator;

    // For the second.
    public SceneObject? Sprite_NotComplete;
    public SceneObject? Sprite_Complete;
    public SceneObject? Sprite_NodeDecor;
    public SceneObject? Locator_InProgressText;

    /// <summary>
    /// Taken before the first shrink. The locked size is computed from this and not from the
    /// present scale, so it cannot become 0.66 of 0.66.
    /// </summary>
    private Vector3 _originalScale;
    private bool _isUsingLockedScale;
    private Component_MapStarSet? _starSet;
    private SceneObject? _nextIndicator;
    /// <summary>
    /// Null stands for dead level 0.
    /// </summary>
    private Component_FilledWithDeath? _death;

    /// <summary>It never looks grey.</summary>
    public bool ImmuneToDeath { get; private set; }

    private bool ShowsTrophy => HasChallengeLevel && m_challengeIconLocator is not null;

    public void UpdateElementVisibility()
    {
        if (Game.WorldMapV2)
            InitForWorldMapV2();
        UpdateDeadState();
        _starSet.OrNone()?.UpdateVisibility();
    }

    /// <summary>
    /// The two sprites get opposite states. Where both fields hold the same object the second line
    /// has the last word, which InitForWorldMapV2 allows for at its end.
    /// </summary>
    public void ToggleLockedState(bool isLocked)
    {
        Sprite_NotComplete?.Active = isLocked;
        Sprite_Complete?.Active = !isLocked;
    }

    /// <summary>
    /// The first layout's label belongs to the scene and is just hidden. The second's was made from
    /// a template under the locator, so whatever hangs there is destroyed.
    /// </summary>
    public void HideInProgressText()
    {
        if (!Game.WorldMapV2)
            TextToggler_InProgressIndicator?.SceneObject.Active = false;
        else
            foreach (var text in Locator_InProgressText?.Children ?? [])
                text.Destroy();
    }

    public void AddNewlyCompletedParticles() =>
        Attach(Game.WorldMapV2 ? PrefabDB.kPrefabName_ParticlesLevelNewlyCompleted_Mapv2
            : PrefabDB.kPrefabName_ParticlesLevelNewlyCompleted, SceneObject, -Vector3.UnitZ);

    private static SceneObject? Attach(string template, SceneObject parent, Vector3 localPosition = default)
    {
        var made = Globals.CreateFromPrefab(template);
        made?.SetParent(parent, keepPlace: false);
        made?.LocalPosition = localPosition;
        return made;
    }

    private void InitLook()
    {
        // A missing MainIcon counts in the second layout as well, although there the dead look
        // goes on Sprite_NodeDecor.
        ImmuneToDeath = MainIcon is null || IsCamp || IsSecret || HasChallengeLevel;
        // Without a MainIcon the left side is null, which is not equal to false, so nothing is
        // reported.
        if (MainIcon?.Has<SpriteRenderer>() == false)
        {
            ErrorSink.Report(
                $"WorldMapLocation for level [{ActiveLevelID}] has a MainIcon set, but it must be wrong "
                + "because it has no sprite renderer.");
            ImmuneToDeath = true;
        }

        // Must come before UpdateElementVisibility below, which may already shrink a locked place.
        _originalScale = SceneObject.LocalScale;
        _starSet = SceneObject.FindBelow<Component_MapStarSet>(includeInactive: true);
        if (!IsCamp)
            InitInProgressText();

        var level = ActiveLevelData;
        TextToggler_LevelName?.SetText_ByLocKey(level.M_LocKey_OnMap, unlocalizedReplace: level.LevelChainNumber);
        TextToggler_LevelName?.SceneObject.Active = !IsSecret;
        TextToggler_LevelNumber?.SetText(m_regularLevelData.LevelChainNumber);
        BigHomeStar?.Active = LevelDataManager.TotalStarsEarned > 0;
        BigHomeStar_StarCount?.SetText(Digits.Of(LevelDataManager.TotalStarsEarned));
        // The wins are capped at the last stage: five wins ask for the same trophy as three.
        if (ShowsTrophy)
            InitTrophy(Math.Min(m_challengeLevelData!.TimesWon, ChallengeStages));
        UpdateElementVisibility();
    }

    private void InitInProgressText()
    {
        var isBegun = Level.LevelSaveFileExists(ActiveLevelID);
        // The second layout makes a label only where a save exists, so this may be null. The first
        // layout has its label in the scene, and the lines below must also switch it off.
        var text = !Game.WorldMapV2 ? TextToggler_InProgressIndicator
            : isBegun && Locator_InProgressText is { } locator
                ? Attach(PrefabDB.kPrefabName_WorldMap_LevelInProgressText, locator)?.Get<Localization_TextObjectToggler>()
            : null;
        text?.SceneObject.Active = isBegun;
        text?.SetText_ByLocKey("Script/Level_InProgressLabel");
    }

    private void InitTrophy(int wins)
    {
        // A secret challenge that has no win yet gets no trophy.
        if (wins > 0 || !IsSecret)
        {
            // Two wins give ChallengeTrophy_2 and three give ChallengeTrophy_Complete, while the
            // second layout numbers its nodes from 0 to 3.
            var firstLayout = wins < ChallengeStages ? $"ChallengeTrophy_{wins}" : "ChallengeTrophy_Complete";
            Attach(Game.WorldMapV2 ? $"World v2 Challenge Node - {wins}" : firstLayout, m_challengeIconLocator!);
        }

        if (!Game.WorldMapV2)
            MainIcon?.Active = false;
    }

    private void InitForWorldMapV2()
    {
        // Without both sprites the place keeps its size and gets no pulse, but
        // UpdateElementVisibility still goes on to the dead land and the stars.
        if (Sprite_NotComplete is null || Sprite_Complete is null)
        {
            ErrorSink.Report(
                "Found a level node in World Map v2 that doesn't have both of the Sprite Not Complete and Sprite Complete "
                + "node art references set: " + ActiveLevelID);
            return;
        }

        var (isUnlocked, isWon) = (Unlocked, ActiveLevelData.EverCompleted);
        if (ShowsTrophy)
        {
            Sprite_NotComplete.Active = Sprite_Complete.Active = false;
            Sprite_NodeDecor?.Active = false;
        }
        else
        {
            // A camp looks complete once it is unlocked, another place once it is won. An open
            // level without a win therefore still has the incomplete sprite, and the pulse below
            // tells it from a locked one.
            ToggleLockedState(IsCamp ? !isUnlocked : !isWon);
        }

        ShrinkWhileLocked(!isUnlocked && !IsCamp);
        // The template is made on the first call that finds the place open and not won; later
        // calls keep the one in _nextIndicator.
        if (isUnlocked && !isWon && !IsCamp && !IsSecret)
            _nextIndicator ??= Attach(
                ShowsTrophy ? PrefabDB.kPrefabName_v2Node_NextNodeFX_Challenge
                : Sprite_NotComplete.Name == "Node - Rivedir" ? PrefabDB.kPrefabName_v2Node_NextNodeFX_Rivedir
                : PrefabDB.kPrefabName_v2Node_NextNodeFX_Normal,
                SceneObject, new Vector3(0.038f, 0.059f, 0.05f));
        // A sprite that serves as both was switched off above if the level is not won or a trophy
        // stands here, so it is put back on.
        if (Sprite_NotComplete == Sprite_Complete)
            Sprite_Complete.Active = true;
    }

    private void ShrinkWhileLocked(bool isLocked)
    {
        TextToggler_LevelName?.SceneObject.Active = !isLocked && !IsSecret;
        // The scale is set on a change of state alone, so a place that was never locked keeps
        // whatever scale it has.
        if (isLocked != _isUsingLockedScale)
            SceneObject.LocalScale = _originalScale * (isLocked ? k_lockedLevelScaleFactor : 1);
        _isUsingLockedScale = isLocked;
    }

    /// <summary>
    /// Compares the wanted dead level with the one on show and rebuilds when they differ. The old
    /// component is taken off first; level 0, or a place without land to cover, then stays without
    /// one.
    /// </summary>
    private void UpdateDeadState()
    {
        var wanted = ImmuneToDeath ? 0 : ActiveLevelData.GetMapLocationDeadLevel();
        if (wanted == (_death?.m_startingDeadLevel ?? 0))
            return;

        _death?.RemoveAllDeathComponents();
        _death = null;
        if (wanted < 1 || (Game.WorldMapV2 ? Sprite_NodeDecor : MainIcon) is not { } land)
            return;

        _death = land.Add<Component_FilledWithDeath>();
        _death.InitDeadLevel(wanted, land, giveRevivalScore: false);
        // The particles belong to the highest dead level, whose number equals the length of the
        // list.
        if (wanted == Component_FilledWithDeath.LowToHighDeadLevels.Count)
            Attach(PrefabDB.kPrefabName_ParticlesDeadLevel, SceneObject);
    }
}
