/*
 * Draws a single card of the chain dialog and carries out the unwrapping. SetInfo must come first,
 * since it stores the kind that the other methods read; it shows the card as discovered or as
 * locked, and a locked one that is new invites a tap. That tap reaches TriggerUnlock, which plays
 * the sound, marks the kind as discovered, turns the card over and removes the kind from
 * Menu_ItemsDiscovered.NewDiscoveryList. The state lives on the kind, not on the card, so it
 * outlasts the dialog.
 */
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Interface;

/// <summary>The card of one kind in a chain: known, unknown, or new and waiting for a tap.</summary>
public sealed class ScrollItem_ItemDiscovered : Component
{
    private const float SecondsBetweenFanfares = 300;

    public SceneObject m_lockedStateContainer = null!;
    public SceneObject m_unlockedStateContainer = null!;
    public Widget m_particleBurstLocatorWidget = null!;
    public Component_View_DrawnObjectIcon m_drawnIcon_main = null!;
    public Label m_labelName = null!;
    public Label m_itemDesc = null!;
    public Label m_labelLevel = null!;
    public Label m_labelRarity = null!;
    public Label m_questionMarks = null!;
    public SceneObject m_tapToUnlock = null!;

    /// <summary>Points to the next card.</summary>
    public SceneObject m_arrow = null!;

    public SceneObject m_rays = null!;
    public ValueTweener m_baubelPulser = null!;

    private MatchObjectDefinition _kind = null!;

    /// <summary>
    /// Read from the kind each time, so it turns false as soon as TriggerUnlock changes the state.
    /// </summary>
    private bool IsNew => _kind.m_discoveryState == DiscoveryItemStateID.JustDiscoveredAndUnlockable;

    public void SetInfo(MatchObjectDefinition? def, bool isLastInChain)
    {
        if (def is null)
        {
            ErrorSink.Report(
                "Trying to SetInfo() on a discovery Scroll Item, but MatchObjectDefinition def that was passed in is null!");
            return;
        }

        // Stored before the rest, because DescribeTier, IsNew and the description read it.
        _kind = def;
        m_arrow.Active = !isLastInChain;
        ShowOnPlate(m_labelLevel, DescribeTier());
        if (IsDiscovered(def))
        {
            ShowAsDiscovered(withRays: false);
            return;
        }

        m_questionMarks.Text = ScriptLocalization.Get(IsNew ? "Script/Discovery_YouDiscovered" : "Script/Discovery_NotFoundYet");
        m_tapToUnlock.Active = m_rays.Active = m_baubelPulser.Enabled = IsNew;
        (m_lockedStateContainer.Active, m_unlockedStateContainer.Active) = (true, false);
        UpdateDescriptionState();
    }

    public void ShowAsDiscovered(bool withRays)
    {
        (m_lockedStateContainer.Active, m_unlockedStateContainer.Active, m_rays.Active) = (false, true, withRays);
        m_tapToUnlock.Active = false;
        m_labelName.Text = _kind.Name;
        m_labelRarity.SceneObject.Active = _kind.Rarity is not null;
        _kind.Rarity?.FormatRarityLabel(m_labelRarity, $"({_kind.Rarity.Name})");
        UpdateDescriptionState();
        // Drawn once; locked cards get no icon until they are unwrapped.
        if (!m_drawnIcon_main.HasDrawnObject)
            m_drawnIcon_main.ShowFocal(_kind);
    }

    /// <summary>
    /// Position 2 gets its words even when unknown, wonder or not. At position 6 a kind must be
    /// discovered itself or, unless it is a wonder, have one of the two siblings found by Before
    /// discovered.
    /// </summary>
    public void UpdateDescriptionState() =>
        ShowOnPlate(m_itemDesc, IsDiscovered(_kind) || ShouldShowDescriptionBasedOnChainPosition() ? Describe() : "");

    /// <summary>The words run two kinds ahead of the player, as a hint. Wonders keep their secret.</summary>
    public bool ShouldShowDescriptionBasedOnChainPosition() =>
        _kind.ChainPosition is >= 1 and <= 3 || (!_kind.IsWonder && (IsDiscovered(Before(1)) || IsDiscovered(Before(2))));

    public void Event_Clicked()
    {
        if (IsNew)
            TriggerUnlock();
    }

    public void TriggerUnlock()
    {
        TryPlayAudioCueForDiscovery();
        // Set before the redraw: ShowAsDiscovered asks for the description, which depends on this
        // state.
        _kind.m_discoveryState = DiscoveryItemStateID.Discovered;
        ShowAsDiscovered(withRays: true);
        Tween.PunchScale(m_drawnIcon_main.SceneObject, "ObjectDiscover", time: 1.5f, xyGrowth: 0.5f);
        if (Globals.CreateParticlesOverUI(PrefabDB.kPrefabName_Particles_ChestUnlock, m_particleBurstLocatorWidget, m_rays) is { } burst)
            burst.LocalScale = new Vector3(220, 220, 1); // it is made for the board, where a cell is 1

        // Takes out each copy of the kind. Only a real removal refreshes the HUD button; finding
        // none is reported, as a new kind is expected on the list.
        if (Menu_ItemsDiscovered.NewDiscoveryList.RemoveAll(kind => kind == _kind) > 0)
            HUDButtonSpotManager.Instance.UpdateButtonVisibility();
        else
            ErrorSink.Report("The New Discovery List doesn't have just-unlocked item it. NO WAY!");
    }

    public void TryPlayAudioCueForDiscovery()
    {
        var audio = AudioManager.Instance;
        audio.Play(audio.SFX_Unlock);
        // The timer sits on Level and not on the card, so cards share it. A reveal sound starts a
        // wait of 300 seconds, and one skipped meanwhile does not restart it; with no timer yet
        // the sound plays at once.
        if (Level.TimeUntilCanReplayDiscoverySound is { Done: false })
            return;

        audio.Play(_kind is MonsterDefinition ? audio.SFX_DiscoverNewDragonReveal : audio.SFX_DiscoverNewObjectReveal);
        Level.TimeUntilCanReplayDiscoverySound = new Timer(SecondsBetweenFanfares);
    }

    /// <summary>
    /// A null sibling counts as unknown, and so does a kind that is found but not unwrapped.
    /// </summary>
    private static bool IsDiscovered(MatchObjectDefinition? kind) => kind?.m_discoveryState == DiscoveryItemStateID.Discovered;

    /// <summary>A plate without words goes with them.</summary>
    private static void ShowOnPlate(Label label, string text) => (label.Text, label.SceneObject.Parent!.Active) = (text, text.Length > 0);

    /// <summary>
    /// The number is wrapped in colour marks: 12 in FFF858 becomes [FFF858]12[-].
    /// </summary>
    private static string Fact([Names(ContentKind.Texts)] string term, string colour, int number) =>
        Digits.InReadingOrder(ScriptLocalization.Get(term), $"[{colour}]{Digits.Of(number)}[-]", ": ");

    private MatchObjectDefinition? Before(int places) => DiscoveryChain.GetChainSiblingAtIndex(_kind, _kind.ChainPosition - places);

    /// <summary>
    /// The first match wins: an egg with a visible level still reads as an egg. An empty result
    /// makes ShowOnPlate hide the plate.
    /// </summary>
    private string DescribeTier() =>
        _kind.IsEgg ? ScriptLocalization.Get("Script/Egg")
        : _kind.HasVisibleLevel
            ? Digits.InReadingOrder(ScriptLocalization.Get("Script/ObjectLevelLabel").Trim(), Digits.Of(_kind.VisibleLevel))
        : _kind.IsWonder ? ScriptLocalization.Get("Script/HeroItem")
        : "";

    private string Describe() => _kind is MonsterDefinition dragon
        ? $"{Fact("Script/DragonPower", "FFF858", dragon.DragonPower)}\n{Fact("Script/CampActionsLabel", "EDAEFF", dragon.WorkCapacity)}"
        : _kind.DescriptionShort_Base;
}
