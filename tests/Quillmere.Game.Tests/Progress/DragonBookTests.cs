/*
 * Drives the dragon book as a player would: dragons and eggs are put on a cleared camp, the book
 * is opened, and its tabs, entries and buttons are tapped. The book reads the camp when it opens,
 * but which breeds were met or seen is kept in the save. Tests that open it twice go on using the
 * first view object, so reopening has to refresh that same view.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Tests.Progress;

public class DragonBookTests
{
    private const string Cherry = "Chains/Sourcherry";
    private const string Saffron = "Chains/Saffron";

    [Test]
    public void BreedsThatWereMetComeFirstAndAreNeverForgotten()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.ClearLand();
        // ToList places the things at once and keeps them, so the same objects can be destroyed
        // later. The older dragon is put first to show that the book sorts by age.
        var things = ((string[])["Dragon_Saffron_2_Root", "Dragon_Saffron_0"]).Select(stage.Put).ToList();
        var book = stage.OpenBook();
        Assert.That(book.GetItems()!.Select(static entry => entry.iconName), Is.EqualTo(["Dragon_Saffron_0", "Dragon_Saffron_2_Root"]));
        // This breed was not met, so tapping its tab shows a hint and Saffron stays the active
        // tab.
        stage.Tap(book.GetTab(1).SceneObject);
        stage.Settle();
        Assert.That((book.GetTab(0).id, book.GetActiveTab()!.id), Is.EqualTo((Saffron, Saffron)));
        Assert.That(stage.Read("Tooltip"), Does.StartWith("Find an egg"));
        stage.Tap("Close");
        Assert.That(NativeRefral.openedOtherToptips, Is.False);

        // With its dragons gone Saffron must still count as discovered, though its page is now
        // empty.
        things.ForEach(static thing => thing.DestroyDrawnObject());
        stage.Put("Dragon_Quince_0");
        Assert.That(HWSaveLoad.LoadDragonBook()!.discoveredBreeds, Is.EquivalentTo([Saffron, "Chains/Quince"]));
        stage.OpenBook();
        var quince = book.GetTab(1);
        Assert.That((stage.Shows("EmptyPage"), quince.newBadge.Active), Is.EqualTo((true, true)));

        // Opening the tab is what clears the new badge and saves the breed as seen; being
        // discovered is not enough.
        quince.OnTap();
        Assert.That((quince.newBadge.Active, book.GetItems()!.Length), Is.EqualTo((false, 1)));
        Assert.That(HWSaveLoad.LoadDragonBook()!.seenBreeds, Has.Member("Chains/Quince"));
    }

    [Test]
    public void AnEggSpeaksTheLanguageOfTheGameAlsoInABookThatWasOpenBefore()
    {
        using var stage = new ScreenStage(Place.Camp, "fa");
        stage.ClearLand();
        stage.Put("Dragon_Crimson_0");
        var book = stage.OpenBook();
        stage.Tap("Close");

        LanguageManager.PlayerSelectedNewLanguage("English");
        stage.OpenBook();
        // The label is read from the view that was first opened in the other language, so it
        // passes just when reopening writes the texts anew.
        Assert.That(book.GetItems()!.Single().nameLabel.Text, Is.EqualTo("Sourcherry Egg"));
    }

    /// <summary>
    /// Two eggs are too few for anything. Four give the button either way, but the tab calls at
    /// four just for a player who does not prefer merging five; with five it calls for that player
    /// too.
    /// </summary>
    [TestCase(2, false, false, false)]
    [TestCase(4, false, true, true)]
    [TestCase(4, true, true, false)]
    [TestCase(5, true, true, true)]
    public void ThreeOfAKindGetAButtonButTheTabWaitsForFiveIfThePlayerDoes(int eggs, bool prefersFive, bool hasButton, bool tabCalls)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.ClearLand();
        stage.PutMany("Dragon_Crimson_0", eggs);
        Game.PreferDragonMerge5 = prefersFive;

        var book = stage.OpenBook();

        Assert.That((stage.Shows("MergeButton"), book.GetTab(Cherry)!.mergeIndicator.Active), Is.EqualTo((hasButton, tabCalls)));
    }

    /// <summary>
    /// Three dragons merge into one and five into two.
    /// </summary>
    [TestCase(3, 1)]
    [TestCase(5, 2)]
    public void DragonsMergeFromTheBookEvenOutOfTheirBeds(int dragons, int grown)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.ClearLand();
        // One of the dragons is asleep and the rest are awake, so the merge has to fetch the
        // sleeper too: with 3 dragons, 1 and 2.
        stage.PutSleepers(1);
        stage.PutMany(Camping.Dragon, dragons - 1);
        stage.OpenBook().GetItems()![0].OnMerge();
        stage.Settle();

        stage.Tap("Confirm");
        stage.Run(seconds: 4);

        Assert.That((Camping.All(Camping.Dragon).Count, Camping.All("Dragon_Crimson_2_Root").Count), Is.EqualTo((0, grown)));
        // Merging must also close the book, which is opened afresh below to count the grown
        // dragons.
        Assert.That(PopupManager.ModalDialogs.Select(static dialog => dialog.PrefabName), Has.No.Member(DragonBookView.TemplateName));
        Assert.That(stage.OpenBook().GetItems(), Has.Length.EqualTo(grown));
    }

    [Test]
    public void TheBookComesBackAfterTellingOfADragonAndKnowsItsNewName()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.ClearLand();
        var dragon = stage.Put(Camping.Dragon).AsMonster!;
        stage.OpenBook();

        stage.Tap("Portrait");
        Assert.That(stage.Read("Body"), Does.Contain("Level 1").And.Contain("Sourcherry"));
        // The name changes while the dragon's own dialog is up, so the book has to read it again
        // when Okay brings it back.
        dragon.FirstName = "Pip";
        stage.Tap("Okay");

        Assert.That(stage.Read("ContentContainer/NameLabel"), Is.EqualTo("Pip"));
    }
}
