/*
 * Runs evenings in one loop: the clock jumps 23.5 hours, Potter spends 280 seconds in the camp,
 * two levels are played, the clock jumps 0.4 hours and Potter spends 80 seconds more. Potter
 * repeats Breakfast, TakeWhatIsFree and ten seconds of the camper's moves. What they gain is added
 * to _news, which feeds both the printed line and the final assertion. HasAllPaid looks for
 * entries by their first word, so a changed text must be changed there too.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.DailyRewards;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Tests.Levels;

namespace Quillmere.Tests.Features;

/// <summary>
/// Every evening two levels and a while in the camp, by somebody who keeps what a quest wants merged and takes all that is free.
/// It prints what was reached: tune the features by that.
/// More evenings: <c>dotnet test ... -- 'TestRunParameters.Parameter(name="evenings", value="21")'</c>.
/// </summary>
[Category("Long")]
public class EveningTests
{
    /// <summary>
    /// Grows over the whole run and is not cleared; firstNews marks where an evening's entries
    /// begin.
    /// </summary>
    private readonly List<string> _news = [];
    /// <summary>
    /// Goes up at the end of each evening and back to 0 when a portal quest is opened, claimed or
    /// skipped. One opened on the first evening stands at 3 after the third and is skipped on the
    /// fourth, if still incomplete.
    /// </summary>
    private int _eveningsOnQuest;

    private static SeasonManager Season => Visiting.Season;

    private static PortalManager Portal => Visiting.Portal;

    private static CampAndChillManager Picnic => Visiting.Picnic;

    [Test]
    public void PlainPlayOpensOneFeatureAfterTheOtherAndEachOfThemPays()
    {
        using var stage = new LevelPlay("en") { HasFeatures = true };
        stage.Begin();
        var camper = new Camper(stage) { SavesUp = IsAskedFor };
        var evenings = TestContext.Parameters.Get("evenings", 5);
        // && binds before ||, so the wanted number of evenings is played in full, and more follow
        // only while something hasn't paid, up to twice as many: 5 may become 10.
        for (var evening = 1; evening <= evenings || !HasAllPaid() && evening <= 2 * evenings; evening++) // some have bad luck
        {
            var firstNews = _news.Count;
            stage.ComeBackAfter(TimeSpan.FromHours(23.5));
            stage.AddObject("Reader").Add<TipReader>();
            Potter(seconds: 280);
            PlayALevel(stage);
            PlayALevel(stage);
            stage.ComeBackAfter(TimeSpan.FromHours(0.4));
            Potter(seconds: 80);
            _eveningsOnQuest++;
            TestContext.Progress.WriteLine($"Evening {evening,2}: {Describe()}; {string.Join(", ", _news.Skip(firstNews))}");
        }

        Assert.That(HasAllPaid(), string.Join(", ", _news));

        // Compares beginnings, because parcels and favours carry a number or name after the word.
        bool HasAllPaid() =>
            new[] { "breakfast", "parcel", "favour" }.All(feature => _news.Exists(news => news.StartsWith(feature, StringComparison.Ordinal)));

        void Potter(int seconds)
        {
            for (; seconds > 0; seconds -= 10)
            {
                Breakfast(stage);
                TakeWhatIsFree(stage);
                camper.Play(seconds: 10, secondsPerMove: 0.5f);
            }
        }
    }

    /// <summary>
    /// A kind is saved for a season quest that matches its category, or for an open portal quest
    /// that wants a higher level of its chain: if level 5 is wanted, levels below 5 are kept. ANY
    /// is left out, as it names no particular kind to save.
    /// </summary>
    private static bool IsAskedFor(MatchObjectDefinition kind) => kind.Matchable && (
        Season.ActiveQuest is { QuestActionTypeID: GameActionTypeID.Match } quest
            && quest.QuestCategoryID.Any(category => category != CategoryID.ANY && kind.HasCategory(category))
        || Portal.PlayerPortalData.LastQuestAmount is not null && Portal.ActiveQuest.Quests.Any(part =>
            part.QuestActionTypeID == GameActionTypeID.Create && MatchObjectDefinition.Definitions[part.QuestPrefabName] is { } wanted
            && wanted.ChainObj == kind.ChainObj && wanted.ItemLevel > kind.ItemLevel));

    private static void PlayALevel(LevelPlay stage)
    {
        stage.CloseAllFor(seconds: 0);
        stage.Enter(Winning.NextOnTheRoad.LevelID);
        try
        {
            stage.PlayBlindly();
        }
        catch (TimeoutException stuck) // whether it can be won is for the tests of the levels to say
        {
            TestContext.Progress.WriteLine(stuck.Message.Split('\n')[0]);
        }

        // Reached after a timeout as well, so a level that blind play can't finish doesn't hold up
        // the evening.
        stage.WinAndTakeGifts();
    }

    /// <summary>
    /// Quest amounts may be null while no quest is open; they then print as nothing instead of
    /// throwing.
    /// </summary>
    private static string Describe() =>
        $"power {DrawnObject.TotalDragonPower,3}, {Currencies.Premium} gems, "
        + $"season {Season.PlayerSeasonData.ActiveSeasonStep} + {Season.PlayerSeasonData.LastQuestAmount}/{Season.ActiveQuest?.Amount}, "
        + $"portal {Portal.PlayerPortalData.PortalStep} + {Portal.PlayerPortalData.UpgradeItemAmount} "
        + $"on quest {Portal.PlayerPortalData.ActivePortalQuest} at {string.Join('|', Portal.PlayerPortalData.LastQuestAmount ?? [])}, "
        + $"picnic {Picnic.PlayerData.Step} + {Picnic.PlayerData.Points}";

    private void Breakfast(ScreenStage stage)
    {
        if (stage.Find<UIDailyReward>() is { State: DailyRewardState.ReadyToUnLock } plinth && !Game.IsSimulationPaused)
        {
            plinth.OpenDailyReward();
            stage.Settle();
        }

        if (Visiting.OnTop == PopupType.DailyRewardTutorial)
            stage.Find<DailyRewardTutorialPopup>()!.Confirm();
        // Asks again what is on top, because confirming the tutorial may have brought up the
        // reward. Without that popup nothing is claimed or noted.
        if (Visiting.OnTop != PopupType.DailyReward)
            return;

        stage.Find<DailyRewardPopup>()!.Claim();
        _news.Add("breakfast");
    }

    private void TakeWhatIsFree(ScreenStage stage)
    {
        for (var step = 0; !Season.IsNewSeason() && step < Season.PlayerSeasonData.ActiveSeasonStep; step++)
        {
            // Asked before the claim, which may change the answer. Potter comes by every ten
            // seconds, so without this check the same parcel would be noted again and again.
            if (Season.CanClaim(step, isRoyal: false))
                _news.Add($"parcel {step + 1}");
            Season.ClaimReward(isRoyal: false, step);
        }

        if (Portal.IsPortalUnlocked())
            AttendToPortal();

        foreach (var tin in Picnic.CampAndChillData!.Capsules)
        {
            if (!Picnic.IsOn() || Picnic.IsCampAndChillCapsulesLock() || Picnic.SecondsUntilFree(tin.Type) > 0)
                continue;

            Picnic.BuyCapsule(tin, isFree: true);
            Picnic.SetLastTimeCapsuleFree(tin.Type);
            _news.Add($"tin {tin.Type}");
        }

        // Find gives the first idle thing of each kind, so one per kind is tapped in a round and
        // the others wait for later rounds.
        foreach (var kind in Picnic.CampAndChillData.CampAndChillCurrencyPoints.Values.Append("Starter_Chest"))
            Camping.All(kind).Find(static thing => thing is { IsIcon: false } && thing.Idle())?.ConfirmedTap();

        // Looks at the first item alone; a free one further down the list is not taken.
        if (Visiting.Merchant is { Visitor: not null, MerchantItems: [{ IsFree: true, Bought: false } gift, ..] })
        {
            Visiting.Merchant.BuyItem(gift);
            _news.Add("merchant");
        }

        // Keeps a waiting parachute from being noted in successive rounds, though it is noted
        // again once other news has come between.
        if (Visiting.Parachute.Visitor is not null && _news.LastOrDefault() != "parachute")
            _news.Add("parachute");
        stage.Step();
    }

    /// <summary>What doesn't come by itself within three evenings is skipped.</summary>
    private void AttendToPortal()
    {
        var record = Portal.PlayerPortalData;
        if (record.LastQuestAmount is null)
        {
            Portal.OpenPortal();
            _eveningsOnQuest = 0;
        }
        else if (Portal.QuestComplete)
        {
            // Noted before the claim, while the record still names the quest that was completed.
            _news.Add($"favour {record.ActivePortalQuest}");
            Portal.ClaimReward(Portal.ActiveQuest, Portal.ActiveStep);
            _eveningsOnQuest = 0;
        }
        else if (_eveningsOnQuest >= 3)
        {
            _news.Add($"skipped {record.ActivePortalQuest}");
            Portal.SkipQuest(Portal.ActiveQuest);
            _eveningsOnQuest = 0;
        }

        // Stands outside the branches, so an upgrade is tried whether or not the quest changed in
        // this round.
        if (Portal.IsReadyToUpgrade(Portal.ActiveStep))
            Portal.Upgrade();
    }
}
