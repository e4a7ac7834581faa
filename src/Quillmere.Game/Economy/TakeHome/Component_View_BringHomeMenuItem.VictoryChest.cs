/*
 * Gives cards of kinds with a timed unlock their own look and course. SetInfo calls
 * SetVictoryChestInfo once the card is filled. If there is space, the chest joins the inventory at
 * once and a routine then plays its flight; if not, the card keeps its normal tap and may get
 * another price.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Economy;

// A victory chest flies to the player's other ones by itself. Only without room there is it bought like the rest.
public sealed partial class Component_View_BringHomeMenuItem
{
    /// <summary>
    /// That is 43200; a chest that takes at least as long gets the badge.
    /// </summary>
    private const float SecondsOfLuckyChests = 12 * 3600;

    /// <summary>Stays on the card when the chest has flown.</summary>
    public Component_View_DrawnObjectIcon duplicateIcon = null!;

    public Label unlockTime = null!;
    public SceneObject collectedNote = null!;
    public SceneObject luckyBadge = null!;

    public bool m_victoryChestCollected { get; private set; }

    /// <summary>
    /// Zero counts as a timed unlock too; only a negative number means none.
    /// </summary>
    private bool IsVictoryChest => m_drawnObjectDef.TimedUnlockSeconds >= 0;

    public void SetVictoryChestInfo()
    {
        var kind = m_drawnObjectDef;
        rarityLabel.SceneObject.Active = levelLabel.SceneObject.Active = false;
        unlockTime.SceneObject.Parent!.Active = true;
        unlockTime.Text = VictoryChestManager.FormatHours(TimeSpan.FromSeconds(kind.TimedUnlockSeconds));
        luckyBadge.Active = kind.TimedUnlockSeconds >= SecondsOfLuckyChests;
        if (VictoryChestManager.IsThereFreeSpace())
        {
            // Replaces the card's usual tap, so a chest that is already collected can't be picked
            // and paid for as well.
            button.Tapped = Describe;
            AutoCollectVictoryChest();
        }
        else if (kind.OnTapGemCost != 0)
        {
            // Written to the definition itself, since Price reads it there. SetInfo has already
            // filled costLabel with the old cost, so it is set again.
            kind.TakeHomeCost = kind.OnTapGemCost;
            costLabel.Text = Digits.Of(kind.TakeHomeCost);
        }
    }

    public void AutoCollectVictoryChest()
    {
        // The chest is the player's before the flight begins, so a routine that is cut short loses
        // only the show.
        VictoryChestManager.AddNewChestToInventory(m_drawnObjectDef.PrefabName);
        m_victoryChestCollected = duplicateIcon.SceneObject.Active = true;
        ShowPrice(costs: false);
        DrawnObject.CreateIcon_ForView(m_drawnObjectDef.PrefabName, duplicateIcon, anchorToBottomOfBounds: false,
            removeParticleSystems: true);
        StartRoutine(FlyToOtherChests());
    }

    private IEnumerator<Wait> FlyToOtherChests()
    {
        const float Flight = 0.5f;
        const float Shrinking = 0.3f;
        yield return Wait.Seconds(1);
        var chest = icon.SceneObject;
        // Without a button to fly to, the icon just vanishes; the note and the sound still come.
        if (Component_View_VictoryChestsEntryButton.GetChestTransform() is { } target)
        {
            chest.SetParent(SceneObject.FindAbove<Component_View_BringHomeMenu>()!.SceneObject); // out of the list, which would cut it off
            Stage.Motions.MoveTo(chest, new Vector2(target.Position.X, target.Position.Y), new Pace(Flight, Ease.InOutQuad));
            // Starts after 0.5 - 0.3 = 0.2 seconds, so that it ends together with the flight.
            Stage.Motions.ScaleTo(chest, new Vector2(0.2f), new Pace(Shrinking, Ease.InOutQuad) { Delay = Flight - Shrinking });
            yield return Wait.Seconds(Flight);
            Tween.PunchScale(target, "Punch Chest", time: 1.5f, xyGrowth: 0.25f);
        }

        (chest.Active, collectedNote.Active) = (false, true);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_VictoryChestHitsHUD);
    }
}
