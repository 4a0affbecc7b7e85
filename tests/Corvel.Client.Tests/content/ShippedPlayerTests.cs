/*
 * Starts a player on the shipped content, checks that the story team has heroes, and checks that a
 * restart gives the same save once ids are left out.
 */
namespace Corvel.Client.Tests.Content;

public sealed class ShippedPlayerTests
{
    [Fact]
    public void ANewPlayerBeginsInTheShippedWorldAndComesBackToIt()
    {
        var session = new PlayerSession(content: ShippedContent.Load());

        Assert.NotEmpty(session.Player.TeamSelection.GetBattleTeam("Story").Characters);
        Assert.Equal(session.SaveWithoutIds(), session.Restart().SaveWithoutIds());
    }
}
