namespace Corvel.Client.Tests.Content;

using System.Text;

public sealed class ShippedPlayerTests
{
    [Fact]
    public void ANewPlayerBeginsInTheShippedWorldAndComesBackToIt()
    {
        var content = ShippedContent.Load();
        var session = new PlayerSession(content: content);

        Assert.NotEmpty(session.Player.TeamSelection.GetBattleTeam("Story").Characters);
        var saved = session.Save();
        Assert.Equal(Encoding.UTF8.GetString(saved), Encoding.UTF8.GetString(new PlayerSession(saved, content).Save()));
    }
}
