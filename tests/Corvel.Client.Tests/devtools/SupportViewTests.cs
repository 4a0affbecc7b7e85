/*
 * Builds the tables and search words that customer support sees, for a player with everything and
 * for an empty model. Build turns a view into rows of JSON, which the tests compare with what the
 * player holds. The full player comes from the steps of AllOpen, with a blocked player, a stored
 * search value and an event campaign added by hand.
 */
namespace Corvel.Client.Tests.DevTools;

using System.Text;
using Corvel.Model.PlayerSupport;
using Corvel.Model.Support;
using Newtonsoft.Json.Linq;

/// <summary>What customer support sees of somebody who has everything, and of somebody who has nothing yet.</summary>
public sealed class SupportViewTests
{
    static readonly IContentManager Content = ShippedContent.Load();

    [Fact]
    public void EveryTableShowsAPlayerWhoHasEverything()
    {
        var session = new PlayerSession(content: Content);
        foreach (var step in PreparedPlayer.AllOpen.Steps(session.Player, Content)) session.Send((ModelCommand)step);
        var neighbour = Guid.NewGuid();
        session.Send(new AddToBlockedPlayersCommand(session.Player.BlockedPlayers, neighbour));
        // A stored value that is not the player's level: the search words must not repeat it, as
        // the last assertion checks.
        session.Player.SaveSupportInfo(SupportSearchIndexField.Level, "99");

        // Set directly on the model, not by a command. The names and numbers come back in the
        // tables, the quest with 2 of 5 as "2 / 5" in a row below its campaign.
        session.Player.AdventureModel = new() { EventCampaignDetailsModel = new() { CampaignDetails = new()
        {
            CampaignId = "FoggyFair", CurrentStageId = "Jetty", Allies = [new("Hero_PipMarrow", 7, 12, Rarity.Good)], RelicIds = ["Spoon"],
            QuestsSnapshots = [new("Lanterns", 2, 5)], ClaimedStepRewards = [new("Jetty_Oven", "1")],
        } } };

        var tables = SupportViews.Definitions.Keys.ToDictionary(name => name, name => Build(name, session.Player));
        // Battlepasses is the one table that stays empty even here; a new table that this player
        // does not fill makes the test fail.
        Assert.Equal(["Battlepasses"], tables.Where(table => table.Value.Count == 0).Select(table => table.Key));
        Assert.Equal("""[["FoggyFair",null,null],[null,"Lanterns","2 / 5"]]""", tables["AdventureQuests"].ToString(Newtonsoft.Json.Formatting.None));
        Assert.Contains(tables["EventQuests"], row => row.ToObject<string[]>() is [null, "Is Completed", "No"]);
        Assert.Equal([neighbour.ToString()], tables["BlockedPlayers"].Select(row => (string?)row[0]));
        Assert.Contains(tables["Currencies"], row => (string?)row[0] == "Coins" && (long)row[1]! == session.Inventory.GetAmountWithDefinitionId("Coins"));
        Assert.StartsWith("Currency:", (string?)tables["Support_RemovableItems"][0][0], StringComparison.Ordinal);
        Assert.Contains(tables["Progress"], row => row.ToObject<string[]>() is ["Story Chapter", "5"]);

        var words = SearchIndex.GetParameters(session.Player);
        // A player without a club is found under the empty Guid, not under a missing word.
        Assert.Equal((Guid.Empty.ToString(), "5"), (words["ClubId"], words["StoryChapter"]));
        Assert.NotEqual("99", words["Level"]);
    }

    [Fact]
    public void APlayerWhoWasNeverSetUpHasEmptyTables()
    {
        var nobody = new PlayerModel();
        // Views must cope with a model on which no command has run: they give no rows and do not
        // throw.
        Assert.All(SupportViews.Definitions.Keys, name => Assert.Empty(Build(name, nobody)));
        Assert.Equal("0", SearchIndex.GetParameters(nobody)["StoryMission"]);
    }

    /// <summary>
    /// The builder hands out UTF-8 bytes of a JSON array with one inner array for each row; they
    /// are parsed before it is disposed.
    /// </summary>
    static JArray Build(string name, PlayerModel player)
    {
        using var builder = new SupportViewBuilder();
        SupportViews.Definitions[name].BuildView(Content, player, builder);
        return JArray.Parse(Encoding.UTF8.GetString(builder.GetData()));
    }
}
