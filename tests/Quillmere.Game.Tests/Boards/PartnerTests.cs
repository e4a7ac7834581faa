/*
 * Checks which like things the recursive search collects from a starting thing, and in which
 * order. Search runs FindAvailableMatchesFor_Recursive on the requester's block, and Squares turns
 * the finds into column and row, so 21 means x = 2, y = 1.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;

namespace Quillmere.Tests.Boards;

public class PartnerTests
{
    /// <summary>The search begins at what stands lower left.</summary>
    [TestCase("s p s", "", Description = "not through another kind")]
    [TestCase("s ~ s\ns s s", "10 20 21 01", Description = "left, right, down, up, and from each find onwards first")]
    [TestCase("s . .\ns . s", "01", Description = "not across a gap")]
    [TestCase("s s s\ns s s", "10 20 21 11 01")]
    public void PartnersAreConnectedThroughLikeThings(string map, string found)
    {
        using var stage = new BoardStage(map);
        Assert.That(Squares(Search(stage[0, 0]!)), Is.EqualTo(found));
    }

    [Test]
    public void ALargeThingConnectsWhatTouchesAnyOfItsSides()
    {
        // The block at 00 touches only the one at 12, and that one touches 31 where the cells (2,
        // 2) and (3, 2) meet, so 31 is found through it.
        using var stage = new BoardStage("""
            . + + . .
            . W + + +
            + + . W +
            W + . . .
            """);
        Assert.That(Squares(Search(stage[0, 0]!)), Is.EqualTo("12 31"));
    }

    [Test]
    public void WhatIsClaimedByAnotherIsPassedOver()
    {
        using var stage = new BoardStage("s s s s s");
        // The claimed seed is left out and also cuts the row, so neither end finds the other.
        stage[2, 0]!.SetMatchState(MatchStateID.BeingCarried);
        Assert.That(Squares(Search(stage[0, 0]!)), Is.EqualTo("10"));
        Assert.That(Squares(Search(stage[4, 0]!)), Is.EqualTo("30"));
    }

    [Test]
    public void ABoardFullOfOneKindIsNotTooDeep()
    {
        using var stage = new BoardStage(SearchTests.Meadow(40, 40, 's'));
        var found = Search(stage[0, 0]!);
        // These are 40 times 40 seeds less the one that asks; Unique shows that none is collected
        // twice.
        Assert.That(found, Has.Count.EqualTo(1599).And.Unique);
    }

    private static List<DrawnObject> Search(DrawnObject requester)
    {
        var found = new List<DrawnObject>();
        requester.m_metaCell!.FindAvailableMatchesFor_Recursive(requester.Definition, found, requester);
        return found;
    }

    private static string Squares(IEnumerable<DrawnObject> things) =>
        string.Join(' ', things.Select(t => $"{t.m_metaCell!.Anchor!.XIndex}{t.m_metaCell.Anchor.YIndex}"));
}
