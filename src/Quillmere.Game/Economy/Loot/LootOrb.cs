using System.Numerics;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Motion;
using Quillmere.Flow;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Economy;

/// <summary>Keeps loot in a bubble until the player taps it: the answer to a full board, and a way to wrap gifts.</summary>
public sealed partial class LootOrb : Component
{
    public const float k_lootCycleScalePunch = 0.1f;

    /// <summary>Only so many orbs change their pictures at a time.</summary>
    public const int MaxUpdatedOrbCount = 10;

    /// <summary>Seconds that each picture is shown.</summary>
    public const float IconUpdateDelay = 6;

    /// <summary>The highest sum of item levels for each of the six looks; what lies above takes the last.</summary>
    public static readonly IReadOnlyList<int> k_itemLevelMaxesForLootOrbSprites = [2, 4, 7, 12, 16, 20];

    private const int FirstLookThatSoundsRich = 2;
    private const float TreasureDepth = -0.01f; // just in front of the bubble

    private static int _updatedOrbCount;

    /// <summary>Shows what is inside.</summary>
    public SpriteRenderer treasureRenderer = null!;

    private readonly Timer _lootSpriteTimer = new(IconUpdateDelay);
    private DrawnObject? _drawnObject;
    private Vector2 _placeOfTreasure;
    private int _lootSpriteIndex;
    private bool _orbSpriteRefreshed;
    private Routine? _cycle;
    private Glide? _pop;

    private LootBundle Loot => _drawnObject!.CustomLootBundle;

    /// <summary>An orb that nobody filled, as the wind brings them, takes what its kind gives for a tap.</summary>
    public void SetDefaultLootIfNeeded()
    {
        if (Loot.HasLoot)
            return;

        if (_drawnObject!.Definition.TapBehavior is { CreateOnTap: { } usual } tap)
            for (var left = tap.CreationCount_Range.Random(); left > 0; left--)
                AddTreasure(usual.DropPrefab());
        RefreshDynamicSellValue();
    }

    public void AddTreasure(string prefabName)
    {
        Loot.AddLoot(prefabName);
        RefreshDynamicSellValue();
    }

    public void AddTreasure(SaveData_DrawnObject treasure)
    {
        Loot.AddLoot(treasure);
        RefreshDynamicSellValue();
    }

    public void AddTreasures(List<SaveData_DrawnObject> treasures)
    {
        Loot.AddLoot(treasures);
        RefreshDynamicSellValue();
    }

    public void AddAllTreasures(LootBundle treasures)
    {
        Loot.AddLoot(treasures);
        RefreshDynamicSellValue();
    }

    /// <summary>The orb sells for what it holds.</summary>
    public void RefreshDynamicSellValue()
    {
        if (_drawnObject.IsAlive() && Loot.HasLoot)
            _drawnObject.SetDynamicSellValue(Loot.GetSellValueOfLoot());
    }

    /// <summary>Shows the next thing that is inside.</summary>
    public void RefreshLootSprite()
    {
        if (Loot.Count < 2)
            return;

        _lootSpriteIndex = (_lootSpriteIndex + 1) % Loot.Count;
        ShowTreasure();
    }

    /// <summary>Fits an item's picture into the bubble.</summary>
    public void SetTreasureSprite(SpriteRenderer itemSprite)
    {
        if (itemSprite.Picture is not { } picture)
            return;

        treasureRenderer.Picture = picture;
        treasureRenderer.SharedMaterial = _drawnObject?.DeathComponent is { DeadLevel: { } level }
            ? Behaviours.DeadLevel.GetSharedMaterialForSpriteAtDeadLevel(itemSprite, level)
            : itemSprite.SharedMaterial;

        // What counts is the thing, not the empty room around it in its drawing.
        var low = new Vector2(picture.Room.Left, picture.Room.Bottom);
        var high = picture.Size - new Vector2(picture.Room.Right, picture.Room.Top);
        var room = Get<BoxArea>()?.Size.X ?? 1;
        var scale = room * treasureRenderer.PixelsPerUnit / MathF.Max(high.X - low.X, high.Y - low.Y);
        var fromMiddleToAnchor = (picture.Anchor - (low + high) / 2) / treasureRenderer.PixelsPerUnit;
        treasureRenderer.SceneObject.LocalScale = new Vector3(scale, scale, 1);
        treasureRenderer.SceneObject.LocalPosition = new Vector3(_placeOfTreasure + fromMiddleToAnchor * scale, TreasureDepth);
        _pop = _pop is null
            ? Stage.Motions.PunchScale(treasureRenderer.SceneObject, new Vector3(k_lootCycleScalePunch, k_lootCycleScalePunch, 0),
                Tween.Run("LootOrbTreasureCycle", 1))
            : Stage.Motions.Start(_pop);
    }

    /// <summary>The bubble looks the richer, the higher the levels of what it holds.</summary>
    public void RefreshOrbSprite()
    {
        var look = PrefabDB.GetSpriteRendererFromPrefab(GetDesiredOrbSpritePrefabNameAndSetTapAudioOverrideIfNeeded());
        if (look is not null && Get<SpriteRenderer>() is { } own)
            own.Picture = look.Picture;
    }

    public string GetDesiredOrbSpritePrefabNameAndSetTapAudioOverrideIfNeeded()
    {
        var levels = Loot.GetItemLevelSumOfLoot();
        var look = 0;
        while (look < k_itemLevelMaxesForLootOrbSprites.Count - 1 && k_itemLevelMaxesForLootOrbSprites[look] < levels)
            look++;
        if (look >= FirstLookThatSoundsRich)
            _drawnObject!.OnTapAudioOverride = AudioManager.Instance.SFX_PopHighLevelLootOrb;
        return PrefabDB.kPrefabNames_LootOrbs[look];
    }

    internal static void Reset() => _updatedOrbCount = 0;

    protected override void OnCreate()
    {
        _drawnObject = Get<DrawnObject>();
        var place = treasureRenderer.SceneObject.LocalPosition;
        _placeOfTreasure = new Vector2(place.X, place.Y);
        _drawnObject?.MakeImmuneToDeathOnCreation = true;
    }

    protected override void OnStart()
    {
        SetDefaultLootIfNeeded();
        ShowTreasure();
        RefreshDynamicSellValue();
        if (!EmberfoldAppConfig.UPDATE_OPTIMISATION_ENABLED)
            return;

        Enabled = false;
        if (Loot.Count < 2 || _updatedOrbCount >= MaxUpdatedOrbCount)
            return;

        _updatedOrbCount++;
        _cycle = SceneAttachment.AttachCoroutine(RotateContentVisuals());
    }

    protected override void OnStep()
    {
        if (Loot.Count < 2)
            return;

        _lootSpriteTimer.Update(Clock.Current.Delta);
        if (_lootSpriteTimer.Done)
        {
            RefreshLootSprite();
            _lootSpriteTimer.Reset();
        }

        RefreshOrbSpriteOnce();
    }

    protected override void OnDestroy()
    {
        if (_cycle is null)
            return;

        _updatedOrbCount--;
        SceneAttachment.KillCoroutine(_cycle);
    }

    /// <summary>Begins at a time of its own, so that not all orbs change at once.</summary>
    private IEnumerator<Wait> RotateContentVisuals()
    {
        yield return Wait.Seconds(Globals.Random(IconUpdateDelay));
        while (true)
        {
            yield return Wait.Seconds(IconUpdateDelay);
            RefreshLootSprite();
            RefreshOrbSpriteOnce();
        }
    }

    private void RefreshOrbSpriteOnce()
    {
        if (_orbSpriteRefreshed)
            return;

        RefreshOrbSprite();
        _orbSpriteRefreshed = true;
    }

    private void ShowTreasure()
    {
        if (Loot.HasLoot && PrefabDB.GetSpriteRendererFromPrefab(Loot.GetPrefabAtIndex(_lootSpriteIndex)) is { } item)
            SetTreasureSprite(item);
        if (Loot.Count > 1
            && PrefabDB.GetSpriteRendererFromPrefab(Loot.GetPrefabAtIndex((_lootSpriteIndex + 1) % Loot.Count))?.Picture is { } next)
            Stage.Content.Pictures.PaintAhead(Stage, next.Name);
    }
}
