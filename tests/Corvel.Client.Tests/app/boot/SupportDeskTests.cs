namespace Corvel.Client.Tests.App.Boot;

/// <summary>Somebody at the game service helps a player whose game is open.</summary>
public sealed class SupportDeskTests : IDisposable
{
    readonly InstalledGame game = new() { Prepare = static () => LocalPlatformSdk.Begin("Marta Kiln") };
    readonly GameService service;
    readonly SupportDesk desk;

    public SupportDeskTests()
    {
        service = new(new Game(disableAnalytics: true), new JsonSerializer(), game.Clock)
        {
            Documents = ShippedDocuments.Read(),
            NameOf = static player => ((PlayerModel)player.Game.Primary).PlayerDetails?.PlayerHandle ?? "",
        };
        game.Line = new DirectTransport(service);
        desk = new(service);
        game.Start().Enter();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatIsDoneForAPlayerHappensOnDeviceAndServiceAndWaitsForWhoIsAway()
    {
        var coins = game.Player.MainInventory.GetAmountWithDefinitionId("Coins");
        Assert.Contains("Marta Kiln", desk.Find("kiln"));
        Assert.Equal("received, consumed", desk.Help("""
            "Marta Kiln" removeitems {"item": "Currency:Coins", "amount": 50}
            """));
        game.Play(1);
        Assert.Equal(coins - 50, game.Player.MainInventory.GetAmountWithDefinitionId("Coins"));
        Assert.Matches($"Coins +{coins - 50} ", desk.Look("\"Marta Kiln\" curr"));

        game.Quit();
        desk.Help("\"Marta Kiln\" InboxMessage {\"Title\": \"Sorry\"}");
        game.Start().Enter();
        Assert.Contains(game.Player.Inbox.Items!, letter => letter.Title == "Sorry");
        Assert.Equal(service.StateOf(game.Bootstrapper.IocContainer.GetRequiredSingleton<CommandPipeline>().GameManager!), service.StateOf(service.Players[0].Game));
        Assert.Empty(service.Faults);
    }

    [Theory]
    [InlineData("Nonsense {}", "Could not resolve")]
    [InlineData("InboxMessage {\"Titel\": \"Sorry\"}", "has no Titel")]
    [InlineData("InboxMessage {\"Title\"", "received, failed")]
    public void WhatCannotBeDoneChangesNothing(string order, string report)
    {
        var before = service.StateOf(service.Players[0].Game);
        Assert.Contains(report, desk.Help("\"Marta Kiln\" " + order));
        Assert.Equal(before, service.StateOf(service.Players[0].Game));
    }
}
