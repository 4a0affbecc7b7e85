/*
 * Checks what analytics views report: everything the first time, and afterwards what has changed,
 * in some cases with fields that name the owner. Report takes the waiting records out of a view
 * and joins them to one text, so each call starts from the last one, and the order of the fields
 * is checked too.
 */
namespace Corvel.Model.Tests.Player;

public sealed class PlayerAnalyticsTests
{
    readonly PlayerSession session = new();

    [Fact]
    public void ThePlayerIsReportedOnceInFullAndThenByChanges()
    {
        // Drops the view the session may already have used, so that the next one reports in full.
        session.Player.DeleteAnalyticsView();
        var view = session.Player.GetAnalyticsView();
        Assert.Contains("PlayerName=(new player) PlayerHandle= PlayerIdHash=34959", Report(view));
        Assert.Equal("", Report(view));

        session.Player.PlayerDetails.Level = 4;
        session.Player.OnGroupJoined(new Guid("00112233-4455-6677-8899-aabbccddeeff"));

        Assert.Equal("Level=4 ClubId=00112233-4455-6677-8899-aabbccddeeff", Report(view));
    }

    [Fact]
    public void WoundsOfAPortalRunAreReportedWithTheirOwner()
    {
        var marta = session.Inventory.FindInventoryItem("Marta")!;
        var participation = new CharacterParticipation(marta) { HealthPercentage = 1 };
        var view = participation.GetAnalyticsView();
        Assert.Equal(
            "RefId=4 DefinitionId=Marta Level=1 Rarity=Good HealthPercentage=1.000 GetCurrentHealth=100.000 ManaPercentage=0.000 GetCurrentMana=0.000",
            Report(view));

        participation.HealthPercentage = 0.5;

        // Half of 100 health is 50. The unchanged mana is left out, and the ids follow the changes
        // to tell whose they are.
        Assert.Equal("HealthPercentage=0.500 GetCurrentHealth=50.000 RefId=4 DefinitionId=Marta", Report(view));
    }

    [Fact]
    public void StepsOfAPortalRunAreReportedWithTheWaysOn()
    {
        var (start, fight) = (new PortalMissionNode { Id = "1.1.1", IsCurrentNode = true }, new PortalMissionNode
        {
            Id = "1.2.1", NodeNumber = 2, X = 3, Y = 4, NodeType = Ged.PortalNodeType.Battle, Connections = [5, 6],
        });
        var stage = new PortalStageNode { Id = "1", Stage = 1, IsCurrentNode = true };
        stage.Builder.AddNode(start).AddNode(fight);
        var portal = new PortalModel { Id = "Gate", RefId = 9 };
        portal.Builder.AddNode(stage);
        var view = portal.GetAnalyticsView();
        // The first node has no type set, which is reported as Unknown, and its other fields are
        // absent.
        Assert.Equal("RefId=9 Id=Gate Stage=1 PortalNodeType=Unknown", Report(view));

        (start.IsCurrentNode, fight.IsCurrentNode) = (false, true);

        // Moving the mark to the second node reports the run's ids again, with one numbered field
        // for each connection.
        Assert.Equal(
            "RefId=9 Id=Gate Stage=1 PortalNodeType=Battle NodeNumber=2 NodeX=3 NodeY=4 Connection_0=5 Connection_1=6", Report(view));
    }

    [Fact]
    public void AGeneratorIsReportedWhenItGrowsOrIsEmptied()
    {
        var generator = new ResourceGeneratorInstance { Name = "Bakery", Level = 1, ClaimTimestamp = -5 };
        var view = generator.GetAnalyticsView();
        // A negative time is reported as 0, and this 0 returns below as the last claim.
        Assert.Equal("Name=Bakery Level=1 ClaimTimestamp=0", Report(view));

        (generator.Level, generator.ClaimTimestamp) = (3, 70);

        // The delta is 3 - 1 = 2, against the level reported before.
        Assert.Equal("Level=3 ClaimTimestamp=70 Name=Bakery LastClaimTimestamp=0 Level_delta=2", Report(view));
    }

    [Fact]
    public void RelicsAreReportedAgainWhenTheyGoIntoABattle()
    {
        var relic = new Relic { Id = "Bell" };
        Assert.Equal("Type=Relic DefinitionId=Bell", Report(PortalRewardOption.FromRelic(relic).GetAnalyticsView()));
        var view = relic.GetAnalyticsView();
        Assert.Equal("Id=Bell", Report(view));
        Assert.Equal("", Report(view));

        // Makes an unchanged relic report in full again, where the call before gave nothing.
        view.SetCommandType(typeof(InitializeBattleCommand));

        Assert.Equal("Id=Bell", Report(view));
    }

    static string Report(IEmitsRecords view) =>
        string.Join(' ', view.GetRecordable().PopRecords().Select(field => $"{field.Key}={field.Value}"));
}
