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

    /// <summary>The letter is read while the title page is up.</summary>
    [Fact]
    public void WhoseMoorWasTakenMeanwhileComesIn()
    {
        game.Quit();
        Assert.Equal("received, consumed", desk.Help("\"Marta Kiln\" ResetAdventureModel {}"));
        game.Start().Until(() => game.Log.Contains("Info: Dismantle completed"));
        game.Enter();
        Assert.NotNull(game.Player.AdventureModel);
        Assert.Empty(service.Faults);
    }

    [Theory]
    [InlineData("Nonsense {}", "Could not resolve")]
    [InlineData("InboxMessage {\"Titel\": \"Sorry\"}", "has no Titel")]
    [InlineData("InboxMessage {\"Title\"", "received, failed")]
    [InlineData("InboxMessage {\"Title\": \"Sorry\", \"Rewards\": \"Coins\"}", "received, failed: Could not parse reward string")]
    [InlineData("RemoveItems {\"item\": \"Currency:Coins\", \"amount\": 900000}", "received, failed: The player has only")]
    [InlineData("RemovePlayerItems {\"itemsToRemove\": \"Character:Hero_Nobody\", \"amount\": 1}", "received, failed: The player has nothing of Character:Hero_Nobody")]
    [InlineData("SetDifficultyProgress {\"difficultyId\": \"Dusk\", \"chapter\": 1, \"mission\": 2}", "received, failed: Couldn't find story-difficulty with id Dusk")]
    [InlineData("SetLevelBrenmoorHeroRoster {\"level\": 40}", "received, failed: Player not on")]
    [InlineData("EventQuestsCompleteFullEvent {\"eventQuestId\": \"Nowhere\"}", "received, failed: Event quest with id Nowhere not found")]
    [InlineData("CompleteNode {\"campaignId\": \"CampaignBread\", \"nodeId\": \"Nowhere\"}", "no model for it exists")]
    [InlineData("ResetPowerGatedCampaign {\"campaignId\": \"CampaignJam\"}", "received, failed: The player has no campaign with id CampaignJam")]
    public void WhatCannotBeDoneChangesNothing(string order, string report)
    {
        var before = service.StateOf(service.Players[0].Game);
        Assert.Contains(report, desk.Help("\"Marta Kiln\" " + order));
        Assert.Equal(before, service.StateOf(service.Players[0].Game));
    }
}
