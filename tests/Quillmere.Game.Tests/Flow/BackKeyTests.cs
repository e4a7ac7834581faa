using NUnit.Framework;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Flow;

public class BackKeyTests
{
    private const string Here = "Level_Here";

    private BoardStage _stage = null!;

    [SetUp]
    public void SetUp() => _stage = new BoardStage("s . .", levelID: Here);

    [TearDown]
    public void TearDown() => _stage.Dispose();

    [Test]
    public void TheWayBackHasNoPlaceTwiceInARowAndNoLevelThatHasEnded()
    {
        AndroidBackPathItem.AddLevel("A");
        AndroidBackPathItem.AddLevel("A");
        AndroidBackPathItem.AddLevel("B");
        AndroidBackPathItem.AddLevel("A");
        AndroidBackPathItem.AddWorldMap();
        AndroidBackPathItem.AddWorldMap();
        Assert.That(Way, Is.EqualTo("A B A map"));

        AndroidBackPathItem.LevelJustWonOrLost("A");
        Assert.That(Way, Is.EqualTo("B"));
    }

    [Test]
    public void TheKeyReturnsToTheMapAndAtTheEndOfTheWayItAsksWhetherToLeave()
    {
        AndroidBackPathItem.AddWorldMap();
        AndroidBackPathItem.AddLevel(Here); // leads to where the player is
        AndroidBackPathItem.AndroidBackButtonPressed();
        Assert.That((Game.GameState, Way, PopupManager.ModalDialogs.Count), Is.EqualTo((GameStateID.LoadingWorldMap, "", 0)));

        AndroidBackPathItem.AndroidBackButtonPressed();
        Assert.That(PopupManager.GetFirstDialogs(), Is.InstanceOf<ModalGeneric2ButtonDefinition>());
    }

    [TestCase("dialog")]
    [TestCase("screen")]
    [TestCase("won")]
    public void TheKeyIsLeftToWhateverIsOpen(string what)
    {
        switch (what)
        {
            case "dialog": _stage.Level.ActivePausers.Add(this); break;
            case "screen": Game.NumAndroidBackButtonHandlersShowing = 1; break;
            case "won": _stage.Level.m_state = LevelStateID.Complete; break;
        }

        AndroidBackPathItem.AddWorldMap();
        AndroidBackPathItem.AndroidBackButtonPressed();
        Assert.That((Game.GameState, Way), Is.EqualTo((GameStateID.InLevel, "map")));
    }

    private static string Way =>
        string.Join(' ', AndroidBackPathItem.BackButtonStack.ConvertAll(static item =>
            item.Type == AndroidBackPathItemTypeID.LoadWorldMap ? "map" : item.TargetLevelID));
}
