/*
 * Turns events of the board into floating texts: each method picks a template, a wording and the
 * figures for rise, drift, lean and final size, then hands them to Create. Templates come from the
 * caller, from FloatingTextManager or from PrefabDB. Where the amount matters, Grow turns it into
 * a size on a logarithmic scale, so that huge amounts stay readable beside small ones. Only the
 * event currency text is returned, so that the caller can add to it.
 */
using System.Globalization;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Effects;

// What the board has to say, and how each of it moves.
public sealed partial class FloatingText
{
    /// <summary>
    /// The amount at which a text reaches its full growth, not a limit: a larger amount grows a
    /// little further.
    /// </summary>
    private const int MostPoints = 525000;
    private const int MostDragonPower = 4200;

    /// <summary>
    /// These are keys, not wording, so they go to Create as LocKey and the chosen template must
    /// have a toggler.
    /// </summary>
    private static readonly string[] _celebrations =
    [
        "Misc/Combo_3B", "Misc/Combo_3C", "Misc/Combo_4B", "Misc/Combo_4C", "Misc/Combo_5B", "Misc/Combo_6B", "Misc/Combo_8A",
        "Misc/Combo_8C",
    ];

    private static FloatingTextManager Looks => FloatingTextManager.Instance;

    /// <summary>What a creature says; the text moves with it, and therefore rises in its space.</summary>
    public static void CreateOverheadSpeech(string text, Template textPrefab, Vector3 position, SceneObject attachTo) =>
        Create(text, TextTypeID.Text, textPrefab, position, 0.25f, 0.1f, 2, 1, attachTo);

    /// <summary>
    /// With the six templates of the manager, a chain of 8 takes index 5 and a negative count takes
    /// index 0. The array must not be empty, because Math.Clamp throws when the upper bound is
    /// below the lower.
    /// </summary>
    public static void CreateChainText(string textLocKey, int chainCount, Vector3 mostRecentMatchLeaderPosition)
    {
        var looks = Looks.ChainTextPrefabs;
        Create(textLocKey, TextTypeID.LocKey, looks[Math.Clamp(chainCount, 0, looks.Length - 1)], mostRecentMatchLeaderPosition, 1.5f,
            0.2f, 22, 1.2f);
    }

    public static void CreateCelebrationText(Vector3 positionOfThingToCelebrate) =>
        Create(Globals.RandomElement(_celebrations)!, TextTypeID.LocKey, Globals.RandomElement(Looks.ChainTextPrefabs),
            positionOfThingToCelebrate, 1.5f, 0.2f, 22, 1.2f);

    /// <summary>
    /// The 0 for a missing owner is never shown, since the overload below returns early for null.
    /// </summary>
    public static void CreateDragonPowerUp(DrawnObject? dragonPowerOwner) =>
        CreateDragonPowerUp(dragonPowerOwner, dragonPowerOwner?.Definition.DragonPower ?? 0);

    public static void CreateDragonPowerUp(DrawnObject? dragonPowerOwner, int overrideAmount)
    {
        if (dragonPowerOwner?.Verify() == true)
            CreateDragonPowerUpAtLocation(dragonPowerOwner.SceneObject.Position, overrideAmount);
    }

    /// <summary>
    /// The size runs from 1 for a gain of 1 to 4 for a gain of 4200; a gain of 65, about the square
    /// root of that, gives about 2.5.
    /// </summary>
    public static void CreateDragonPowerUpAtLocation(Vector3 locationToShow, int deltaToShow) =>
        Create(Plus(deltaToShow), TextTypeID.Text, PrefabDB.GetPrefab(PrefabDB.kPrefabName_TextDragonPowerUp), locationToShow, 1, 0.1f, 0,
            Grow(deltaToShow, MostDragonPower, 3));

    /// <summary>The text flies to the bar of the live event, if there is one.</summary>
    public static FloatingText? CreateEventCurrencyAtLocation(Vector3 locationToShow, int deltaToShow)
    {
        var text = Create(Plus(deltaToShow), TextTypeID.Text, PrefabDB.GetPrefab(PrefabDB.kPrefabName_TextEngagementEventCurrency),
            locationToShow, 1, 0.1f, 0, 1.5f);
        var sounds = AudioManager.Instance;
        // The last case takes 7 and 8, but also 0 and anything below. The sound plays whether or
        // not a text was made.
        sounds.Play(deltaToShow switch
        {
            >= 1 and <= 6 => sounds.SFX_PointsEarned_Short_2,
            >= 9 => sounds.SFX_PointsEarned_Long_2,
            _ => sounds.SFX_PointsEarned_Medium,
        });
        // Without a bar the text has no target, so it rises and ends where it is.
        if (!Component_View_EventBar.Exists)
            return text;

        var bar = GuiManager.GetWorldPositionOfGUI(Component_View_EventBar.Instance.SceneObject);
        // The half second is added to the two seconds of life, so the text rises for two seconds
        // and flies during what is left.
        return text?.FlyToPosition(new Vector2(bar.X, bar.Y), 0.5f);
    }

    /// <summary>
    /// Each item level adds a fifth to the size: level 1 gives 1 and level 5 gives 1.8.
    /// </summary>
    public static void CreateCurrencyFloatingText(string text, CurrencyID currencyID, Vector3 position, int itemLevelForScale) =>
        Create(text, TextTypeID.Text, Looks.GetCurrencyFloatingText(currencyID), position, 0.5f, 0.1f, 6,
            1 + 0.2f * (itemLevelForScale - 1));

    /// <param name="text">What is shown.</param>
    /// <param name="points">More points make a larger text.</param>
    /// <param name="prefab">The look.</param>
    /// <param name="position">In the world.</param>
    /// <param name="pointsItemLevel">Makes no difference.</param>
    public static void CreateBonusPointsText(string text, int points, Template prefab, Vector3 position, int pointsItemLevel)
    {
        _ = pointsItemLevel;
        Create(text, TextTypeID.Text, prefab, position, 0.5f, 0.1f, 6, GrowForPoints(points));
    }

    public static void CreateObjectMatchedPointsText(int points, Template prefab, DrawnObject overObject)
    {
        // The size also sets the drift, so larger texts spread further: 1 point gives a size of
        // 0.85 and a drift of at most 0.425, 525000 points give 2.55 and 1.275.
        var size = 0.85f * GrowForPoints(points);
        Create(Plus(points), TextTypeID.Text, prefab, overObject.PositionTopCenter, Globals.Random(0.5f, size / 2), size / 2, 6, size);
    }

    /// <summary>
    /// The size stays 1 here, however many points were healed.
    /// </summary>
    public static void CreateDeathHealedPointsText(int points, Template prefab, Vector3 position) =>
        Create(Plus(points), TextTypeID.Text, prefab, position, Globals.Random(0.5f, 1), 0.5f, 6, 1);

    /// <summary>"+5", in the digits of the language.</summary>
    private static string Plus(int amount) => "+" + amount.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Runs from 1 to 3 at MostPoints, with about 2 at 725 points. The base of the logarithm
    /// cancels out in Grow, so only the ratio to MostPoints counts.
    /// </summary>
    private static float GrowForPoints(int points) => Grow(points, MostPoints, 2);

    /// <summary>Grows with the logarithm: 1 for an amount of 1 or less, and so much more for the most that is expected.</summary>
    private static float Grow(int amount, int most, float growth) =>
        1 + growth * ((float)Math.Log(Math.Max(amount, 1), 3) / (float)Math.Log(most, 3));
}
