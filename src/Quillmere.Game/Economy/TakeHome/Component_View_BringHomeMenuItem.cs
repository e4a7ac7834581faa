/*
 * Fills one card of the take-home menu and lets the player pick it or put it back.
 * Component_View_BringHomeMenu creates the card and calls SetInfo, on which everything else here
 * relies. Event_Pressed selects or deselects, then has the menu change its count and refresh all
 * cards. Picking a paid thing charges its gems and sends a parcel; putting it back credits them
 * and ends the parcel. A free thing has its parcel from SetInfo on, so picking it moves neither.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>A card with one thing that can be taken home, for nothing or for gems.</summary>
public sealed partial class Component_View_BringHomeMenuItem : Component
{
    public Button button = null!;
    public Component_View_DrawnObjectIcon icon = null!;
    public Label nameLabel = null!;
    public Label levelLabel = null!;
    public Label rarityLabel = null!;
    public Label dragonName = null!;
    public SceneObject rays = null!;

    /// <summary>The first so many show how rare the thing is.</summary>
    public List<SceneObject> stars = [];

    public SceneObject countObject = null!;
    public Label countLabel = null!;

    public SceneObject price = null!;

    /// <summary>The colour of gems, on every card that costs some.</summary>
    public SceneObject paidLook = null!;

    public Label costLabel = null!;
    public SceneObject freeLabel = null!;
    public SceneObject checkMark = null!;
    public SceneObject pickedLook = null!;

    // Somebody at home wants this.
    public SceneObject questGiverMarker = null!;
    /// <summary>
    /// Shown only when questGiverMarker is not.
    /// </summary>
    public SceneObject goalMarker = null!;

    /// <summary>The very thing, for entries from the board.</summary>
    public DrawnObject? m_drawnObjectInstance { get; private set; }

    public MatchObjectDefinition m_drawnObjectDef { get; private set; } = null!;

    public bool m_free { get; private set; }

    /// <summary>
    /// While this is true on a paid card, its gems are spent.
    /// </summary>
    public bool m_selected { get; private set; }

    public int m_count { get; private set; } = 1;

    /// <summary>
    /// It goes home however the menu ends. A present does from the start: only who says so leaves it behind, not who closes the game.
    /// </summary>
    private Parcel? _goingHome;

    /// <summary>In gems.</summary>
    public int Price => m_free ? 0 : m_drawnObjectDef.TakeHomeCost;

    private RarityID Rareness => m_drawnObjectDef.Rarity?.Rareness ?? RarityID.NONE;

    /// <summary>
    /// Asks for the gems of the moment, so a pick on one card can change the answer on another.
    /// </summary>
    private bool IsAffordable => m_free || Currencies.CanAfford(CurrencyID.Premium, Price);

    public void SetInfo(DrawnObject? drawnObject, MatchObjectDefinition definition, bool free, int count)
    {
        (m_drawnObjectInstance, m_drawnObjectDef, m_free, m_count) = (drawnObject, definition, free, count);
        // SendHome builds its records from the fields set just above, so it can't come earlier.
        if (free)
            SendHome();
        nameLabel.Text = definition.Name;
        if (Rareness > RarityID.Common) // the grey of common things would vanish on parchment
        {
            // A copy of the rarity's style that keeps the name's own font size.
            nameLabel.Style = rarityLabel.Style with { FontSize = nameLabel.FontSize };
            definition.Rarity!.FormatRarityLabel(nameLabel);
        }

        SetRarityLabel(definition.Rarity);
        levelLabel.SceneObject.Active = definition.VisibleLevel > 0;
        levelLabel.Text = CPRConverter.GetNumberByLocalize(definition.GetVisibleLevelText());

        (freeLabel.Active, costLabel.Text) = (free, Digits.Of(definition.TakeHomeCost));
        // Has to precede SetVictoryChestInfo, which hides the price again when the chest is
        // collected.
        ShowPrice(!free);
        (countObject.Active, countLabel.Text) = (count > 1, "x " + Digits.Of(count));
        DrawnObject.CreateIcon_ForView(definition.PrefabName, icon, anchorToBottomOfBounds: false, removeParticleSystems: IsVictoryChest);
        rays.Active = Rareness > RarityID.Uncommon;
        if (IsVictoryChest)
            SetVictoryChestInfo();
        ShowWhoWantsIt();

        dragonName.Text = drawnObject?.AsMonster?.FirstName ?? "";
        // One name would not fit a card that stands for several.
        dragonName.SceneObject.Active = dragonName.Text.Length > 0 && count == 1;
        // Comes last, because SetVictoryChestInfo may have changed the price or collected the
        // chest.
        UpdateAffordability();
    }

    public void SetRarityLabel(Rarity? rarity)
    {
        rarityLabel.SceneObject.Active = rarity is not null;
        // One star for each step above Common: three steps light the stars 0, 1 and 2, and Common
        // lights none. It goes by the card's definition, not by the argument, so that must be set
        // first.
        for (var i = 0; i < stars.Count; i++)
            stars[i].Active = i < Rareness - RarityID.Common;
        if (rarity is null)
            return;

        // One mark for each step above Uncommon. Below it the difference is negative, which the
        // string constructor would throw on, hence the Max.
        var cheers = new string('!', Math.Max(0, rarity.Rareness - RarityID.Uncommon));
        rarity.FormatRarityLabel(rarityLabel, Digits.InReadingOrder(rarity.Name, cheers, between: ""));
        // The tweener is gone for good: a later call with a rarer thing doesn't bring it back.
        if (rarity.Rareness <= RarityID.Uncommon)
            rarityLabel.Get<ScaleTweener>()?.DestroyNow();
    }

    /// <summary>Whoever may buy gems may also try; only without purchases is an entry out of reach.</summary>
    public void UpdateAffordability()
    {
        // A picked card stays in reach even when its gems were the last, or it could not be put
        // back.
        var isInReach = IsAffordable || m_selected || m_victoryChestCollected;
        if (Game.CanMakePurchase || button.IsUsable == isInReach)
            return;

        button.IsUsable = isInReach;
        costLabel.TextColour = isInReach ? Currencies.Color_CurrencyText : Currencies.Color_CurrencyTextUnaffordable;
    }

    public void Event_Pressed()
    {
        // Once HideMenu has run, a tap on a card that is still visible must no longer move gems.
        if (!Component_View_BringHomeMenu.IsOpen)
            return;

        Describe();
        if (m_selected)
        {
            DeselectThisItem();
            Component_View_BringHomeMenu.UpdateNumSelected(-1);
        }
        else if (TrySelectThisItem())
        {
            Component_View_BringHomeMenu.UpdateNumSelected(1);
            // Replaces the description that Describe has just put into the same hint.
            if (!m_free)
                Tell(ScriptLocalization.Format("Script/TakeHome_Paid", Price));
        }

        // The gems have changed for the others too: with 10 gems, picking a thing for 6 leaves 4,
        // and a second one for 6 is no longer affordable.
        Component_View_BringHomeMenu.UpdateAffordabilityOfAllItems();
    }

    /// <summary>The card has no room for it, so the menu tells it.</summary>
    public void Describe()
    {
        if (m_drawnObjectDef.DescriptionShort_Base is { Length: > 0 } text)
            Tell(CPRConverter.GetDetectNumberByLocalize(text));
    }

    /// <summary>
    /// True if it was picked. The menu's count is left to the caller, as in DeselectThisItem.
    /// </summary>
    public bool TrySelectThisItem()
    {
        if (!IsAffordable)
        {
            Currencies.ShowNotEnoughPremiumCurrency(false, false);
            return false;
        }

        m_selected = checkMark.Active = pickedLook.Active = true;
        if (!m_free)
        {
            Currencies.Charge(CurrencyID.Premium, Price);
            SendHome();
        }

        icon.Punch();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_ButtonClick1);
        PlaySting();
        return true;
    }

    /// <summary>
    /// Only for a card that is selected: the gems are credited without looking at m_selected.
    /// </summary>
    public void DeselectThisItem()
    {
        m_selected = checkMark.Active = pickedLook.Active = false;
        if (!m_free)
        {
            // Price is read anew, so the definition's cost must not change between picking and
            // putting back.
            Currencies.Credit(CurrencyID.Premium, Price);
            LeaveBehind();
        }

        AudioManager.Instance.Play(AudioManager.Instance.SFX_ButtonUnClick1);
    }

    /// <summary>
    /// Does nothing on a card that has sent no parcel. The field keeps the old parcel until the
    /// next SendHome replaces it.
    /// </summary>
    public void LeaveBehind() => _goingHome?.Arrive();

    public void PlaySting()
    {
        var audio = AudioManager.Instance;
        audio.Play(Rareness switch
        {
            RarityID.Common => audio.SFX_SpendLow,
            RarityID.Uncommon => audio.SFX_SpendMed,
            RarityID.Rare => audio.SFX_SpendHigh,
            RarityID.Epic or RarityID.Legendary or RarityID.Mythical => audio.SFX_SpendEpic,
            _ => null,
        });
    }

    private void SendHome() =>
        _goingHome = SaveLoad.Send(new TakeHomeOffer.Entry(m_drawnObjectDef, m_free, m_count, m_drawnObjectInstance).MakeRecords());

    /// <summary>
    /// The menu is looked up among the parents, so a card outside of one stays silent.
    /// </summary>
    private void Tell(string text) => SceneObject.FindAbove<Component_View_BringHomeMenu>()?.hint.Text = text;

    private void ShowPrice(bool costs) => price.Active = paidLook.Active = costs;

    private void ShowWhoWantsIt()
    {
        // The pattern also fails when there is no game or no quest manager, which hides the
        // marker.
        questGiverMarker.Active = Game.Instance?.DailyQuestManager is { HasQuest: true } quests
            && quests.GetRequestedItemDefinition() == m_drawnObjectDef;
        // Things above Uncommon never get this marker, and goals of creating something don't
        // count. The comparison with true turns missing level data into a no.
        goalMarker.Active = !questGiverMarker.Active && Rareness <= RarityID.Uncommon
            && LevelDataManager.LevelData[Globals.k_homeLevelID]?.ActiveStarGoals
                .Exists(goal => goal.PrefabName == m_drawnObjectDef.PrefabName && goal.GoalType != GameActionTypeID.Create) == true;
    }
}
