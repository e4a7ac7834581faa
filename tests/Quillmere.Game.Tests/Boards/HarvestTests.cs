using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Progress;

namespace Quillmere.Tests.Boards;

public class HarvestTests
{
    [Test]
    public void AStoneCanBeHarvestedUntilItIsWornOut()
    {
        using var stage = new BoardStage("""
            . . . .
            . . . .
            """);
        var stone = DrawnObject.CreateInFreeCell("LivingStone_1", null, false, false)!;
        stage.Step();
        var harvests = 0;
        GameActionHandler.OnAction += (id, _) => harvests += id == GameActionTypeID.HarvestFrom ? 1 : 0;

        for (var left = stone.Definition.HarvestCharges; left > 0; left--)
        {
            Assert.That(stone.Harvest_IsAvailable(AutonomyLevelID.UserDirected), Is.True);
            Assert.That(stone.Harvest(), Is.Not.Null);
            Assert.That(stone.Harvest_IsAvailable(AutonomyLevelID.UserDirected), Is.False, "it rests");
            if (left > 1)
                stage.Run(stone.Definition.HarvestTimeoutSeconds + 0.1f);
        }

        Assert.That((stone.IsDying(), stone.m_deathReason, harvests), Is.EqualTo((true, DeathReasonID.HarvestedAway, stone.Definition.HarvestCharges)));
    }
}
