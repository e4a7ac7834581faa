/*
 * Marks a merge that has made something special. One path picks the guide's expression from the
 * new object's level, kind and chain depth, and then hands the object to OfferCopy. Another looks
 * for a wonder or a great nest, first in the object and then in its loot bundle, and starts a
 * single celebration of camera movement, headline and delayed texts. That celebration uses the
 * level's interface handler without asking whether it exists, so its callers must have checked.
 * The first dragon has a separate cinematic, which is tried only in a home area.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Boards;

// What happens when a merge makes something special: the guide's face, headlines and the camera.
public partial class DrawnObject
{
    /// <summary>The guide looks pleased, and the player may be offered a copy.</summary>
    public static void MatchCreated_UpdateZezaHUD(DrawnObject createdObject)
    {
        if (InLevel_UIEventHandler.Exists && InLevel_UIEventHandler.Instance.zezaHud is { } zeza)
        {
            // Level 8 and above impresses, 4 to 7 leads to a coin toss, and below 4 nothing is set
            // here. The two tests after the switch are not alternatives to it: a level 8 monster
            // with a chain depth of 2 sets an expression three times, the last being Excited.
            switch (createdObject.Definition.ItemLevel)
            {
                case > 7: zeza.SetExpression(HWZezaHud.Expression.Impressed, 1); break;
                case >= 4:
                    zeza.SetExpression(Globals.CoinFlip() ? HWZezaHud.Expression.Excited : HWZezaHud.Expression.Surprised,
                    0.5f); break;
            }

            if (createdObject.IsAMonster)
                zeza.SetExpression(Globals.CoinFlip() ? HWZezaHud.Expression.Excited : HWZezaHud.Expression.Happy, 0.7f);
            if (createdObject.ChainReactionDepth > 1)
                zeza.SetExpression(HWZezaHud.Expression.Excited, 0.5f);
        }

        // Stands outside the test for the guide, so the copy is also offered where there is no
        // guide to look pleased.
        OfferCopy(createdObject);
    }

    public void MatchCreated_HandleSpecialCelebrations()
    {
        const float WonderZoom = 3.5f;
        const float NestZoom = 2;
        const int LevelOfGreatNests = 6;

        if (!Game.InLevelOrHome || !InLevel_UIEventHandler.Exists)
            return;

        // The first branch that fits wins, so an object that is a wonder and also holds a nest is
        // celebrated once, as a wonder. The level must be equal to 6 for a nest: one of level 7
        // gets no celebration from this branch.
        if (HasCategory(CategoryID.Wonders))
            MatchCreated_CelebrateSpecialObject(Definition, "Script/MadeWonder", WonderZoom, addLabelWithItemName: false);
        else if (m_customLootBundle?.CheckContentsFor_Category_AndGetDef(CategoryID.Wonders) is { } wonder)
            MatchCreated_CelebrateSpecialObject(wonder, "Script/MadeWonder", WonderZoom, addLabelWithItemName: false);
        else if (HasCategory(CategoryID.Nests) && Definition.ItemLevel == LevelOfGreatNests)
            MatchCreated_CelebrateSpecialObject(Definition, "Script/MadeT2Nest", NestZoom, addLabelWithItemName: true);
        else if (m_customLootBundle?.CheckContentsFor_Tier2Nest_AndGetDef() is { } nest)
            MatchCreated_CelebrateSpecialObject(nest, "Script/MadeT2Nest", NestZoom, addLabelWithItemName: true);
    }

    public void MatchCreated_CelebrateSpecialObject(MatchObjectDefinition? definitionOfCelbratedObject, string victoryTextKey,
        float zoomAmount, bool addLabelWithItemName)
    {
        if (definitionOfCelbratedObject is null)
        {
            ErrorSink.Report(
                "Trying to celebrate a created object, but the definition passed to MatchCreated_CelebrateSpecialObject() was null. "
                + $"Running in: {this}");
            return;
        }

        // The label goes on this object even when the definition belongs to something in its loot
        // bundle, so a container then bears the name of the nest inside it.
        if (addLabelWithItemName)
            SetLabel(definitionOfCelbratedObject.m_locKey_Name);

        var hud = InLevel_UIEventHandler.Instance;
        hud.HWCinematicController?.Follow(this, zoomAmount);
        hud.HWCinematicController?.EndCinematic(1.5f);

        // Read now because the texts come up to 8 seconds later, when the object may have moved or
        // gone; they still appear where the merge was celebrated.
        var place = DrawnCenter;
        After(2.5f, () => hud.ShowVictoryAnimation(victoryTextKey));
        After(5, () => FloatingText.CreateCelebrationText(place));
        After(6.5f, () => FloatingText.CreateCelebrationText(place));
        After(8, () =>
        {
            FloatingText.CreateCelebrationText(place);
            // The text needs only the stored place, but particles hang on the object itself, which
            // may have been merged or destroyed during the wait.
            if (this.IsAlive())
                AttachParticles(PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_ShopBuyImpact), particleZPush: 1.5f);
        });

        // Each delay counts from the call and not from the one before it, so the texts come at 5,
        // 6.5 and 8 seconds, after the headline at 2.5.
        static void After(float seconds, Action action) => Globals.Instance.WaitThenDo(seconds, action);
    }

    /// <summary>The player's first dragon is a moment of its own.</summary>
    private void TryCelebrateFirstDragon(DrawnObject output)
    {
        // The count must still be 0 here, so this has to run before the new dragon is entered
        // among the owned ones; afterwards the test would fail for the first dragon too.
        if (EmberfoldAppConfig.TARNWELL_ENABLED && output.IsAMonster && Game.InAHomeArea && OwnedMonsterManager.GetOwnedMonstersCount() == 0
            && InLevel_UIEventHandler.Exists && InLevel_UIEventHandler.Instance.HWCinematicController is { } cinematics)
            cinematics.TryStartCinematic(SceneObject, () => cinematics.StartCustomAnimation("first_dragon_merge"), shouldMoveCamera: true,
                transitionTime: 1, zoom: 2);
    }
}
