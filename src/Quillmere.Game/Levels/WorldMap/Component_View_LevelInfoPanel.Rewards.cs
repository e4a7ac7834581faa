/*
 * Fills the reward part of the level panel: three slots and, for some levels, a victory chest.
 * ShowRewards first decides what is in _slots, then sets the labels and the chest, and draws the
 * slots last, because the size of their icons depends on the chest. The prefabs of the slots are
 * fetched through a callback that may come after the panel has moved on to another level. The tap
 * handlers read _slots too, so it has to match what is drawn.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Levels;

// Three things that a win may give, the best in the middle, and its victory chest. A camp shows its best dragons there.
public sealed partial class Component_View_LevelInfoPanel
{
    public SceneObject Obj_LabelRewards = null!;
    public SceneObject Obj_LabelBestDragons = null!;
    /// <summary>
    /// This array and the egg arrays below share their index with _slots, so each needs an entry
    /// for all three slots, in the same order.
    /// </summary>
    public SceneObject[] EggIconObjects = [];
    public Component_View_DrawnObjectIcon[] EggDrawnObjectIcons = [];
    public Label[] EggRarityLabels = [];

    /// <summary>Shown while the mouse is over the thing.</summary>
    public Label[] EggNameLabels = [];

    public Label Label_NoIndigenousEggs = null!;
    public SceneObject RewardsLockIconObj = null!;

    public SceneObject VictoryChest = null!;
    public Component_View_DrawnObjectIcon VictoryChestIcon = null!;
    public Label Label_Guaranteed = null!;
    public Label VictoryChestDescription = null!;
    public Label VictoryChestDescription2 = null!;

    /// <summary>
    /// Index 1 is the main thing: while it is null the panel tells that there is nothing to win or
    /// show, or that rewards are locked, and no chest appears.
    /// </summary>
    private readonly MatchObjectDefinition?[] _slots = new MatchObjectDefinition?[3];

    /// <summary>
    /// An empty name means no thing and isn't looked up.
    /// </summary>
    private static MatchObjectDefinition? Kind(string name) => name.Length > 0 ? MatchObjectDefinition.Definitions[name] : null;

    private void ShowRewards()
    {
        // Only levels can be locked; a camp shows its dragons regardless. A locked level leaves
        // all slots null below. A camp with a single best dragon gets null, that dragon, null, and
        // its third is looked at only if there is a second.
        var isLocked = _level.IsALevel && !LevelDataManager.UnlockedRewardsYet();
        (_slots[0], _slots[1], _slots[2]) = _level switch
        {
            { IsAHomeArea: true, HomeStats: { m_bestDragon1.Length: > 0 } camp } =>
                (Kind(camp.m_bestDragon2), Kind(camp.m_bestDragon1), camp.m_bestDragon2.Length > 0 ? Kind(camp.m_bestDragon3) : null),
            { IsALevel: true } when !isLocked =>
                (_level.FreeReward_Chance1, _level.FreeRewardEgg,
                    EmberfoldAppConfig.RETENTION_CHESTS_ENABLED ? _level.FreeReward_Chance2 : _level.RareRewardEgg),
            _ => (null, null, null),
        };

        (Obj_LabelRewards.Active, Obj_LabelBestDragons.Active) = (_level.IsALevel, _level.IsAHomeArea);
        RewardsLockIconObj.Active = isLocked;
        // The lock and this label exclude each other: a locked level has empty slots as well, but
        // the lock already tells why.
        Label_NoIndigenousEggs.SceneObject.Active = !isLocked && _slots[1] is null;
        Label_NoIndigenousEggs.Text = ScriptLocalization.Get(_level.IsALevel ? "Script/LevelInfo_NoRewards" : "Script/LevelInfo_NoDragons");

        // A locked level gets no chest either, through its empty middle slot. The current tier
        // picks the kind of chest from the sizes of the level.
        var chest = EmberfoldAppConfig.RETENTION_CHESTS_ENABLED && _level.IsALevel && _slots[1] is not null
            && _level.TimedChests_BasicSize is { } chests
            ? Kind(chests[VictoryChestManager.GetCurrentTierIndex()])
            : null;
        ShowVictoryChest(chest);
        for (var slot = 0; slot < _slots.Length; slot++)
            FillSlot(slot, iconScale: chest is null ? 2 : 1);
    }

    private void FillSlot(int slot, float iconScale)
    {
        var label = EggRarityLabels[slot];
        EggIconObjects[slot].Active = label.SceneObject.Active = _slots[slot] is not null;
        if (_slots[slot] is not { } thing)
            return;

        EggNameLabels[slot].Text = thing.Name;
        label.Text = thing.Rarity?.Name ?? "";
        // Without a rarity the label keeps its former colours, which doesn't show because its text
        // is empty.
        if (thing.Rarity is { TextColor: var light } rarity)
            (label.TextColour, label.EffectColour) =
                (new Colour(Darker(light.R), Darker(light.G), Darker(light.B), light.A), rarity.TextShadowColor);

        PrefabDB.GetPrefabAsync<Template>(thing.PrefabName, _ =>
        {
            // Compares with the thing this call was made for, so a late answer can't draw over the
            // icon of a newer level.
            if (IsDestroyed || _slots[slot] != thing)
                return; // another level is shown by now

            DrawnObject.CreateIcon_ForView(thing.PrefabName, EggDrawnObjectIcons[slot], anchorToBottomOfBounds: true,
                removeParticleSystems: true);
            EggDrawnObjectIcons[slot].SetIconScale(iconScale);
        });

        // Takes half the range off a channel and stops at 0: 0.8 becomes 0.3, and 0.4 becomes 0.
        // The alpha value is passed on as it is.
        static float Darker(float channel) => Math.Clamp(channel - 0.5f, 0, 1);
    }

    private void ShowVictoryChest(MatchObjectDefinition? chest)
    {
        VictoryChest.Active = chest is not null;
        if (chest is null)
            return;

        // Without room for another chest it still appears, but at half opacity and with the text
        // for a full store.
        var hasRoom = VictoryChestManager.IsThereFreeSpace();
        var icon = DrawnObject.CreateIcon_ForView(chest.PrefabName, VictoryChestIcon, anchorToBottomOfBounds: true,
            removeParticleSystems: true);
        // Inactive sprites are included, so that one which is switched on later has the same
        // opacity. If no icon was made, the list is empty and only the texts are set.
        foreach (var sprite in icon?.m_root?.GetAllBelow<SpriteRenderer>(includeInactive: true) ?? [])
            sprite.Opacity = hasRoom ? 1 : 0.5f;
        Label_Guaranteed.Text = ScriptLocalization.Get(hasRoom ? "Script/Chest_Guaranteed" : "Script/Chest_Full");
        VictoryChestDescription.Text = chest.InfoPanelHeadlineText;
        VictoryChestDescription2.Text = VictoryChestManager.FormatTimeSpanWithUnits(TimeSpan.FromSeconds(chest.TimedUnlockSeconds));
    }
}
