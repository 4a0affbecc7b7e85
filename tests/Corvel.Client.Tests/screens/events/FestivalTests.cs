/*
 * Checks which ways a festival offers to its tasks, and that one without dates shows no clock. The
 * first test needs only a view model over a player session, with stubs for the services. The
 * second writes its own event content into an installed game and walks through the pages by touch.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;

public sealed class FestivalTests
{
    static readonly ContentManager Content = ShippedContent.Load();

    /// <summary>Two days before its stall does.</summary>
    [Fact]
    public void NoWayLeadsToTasksThatHaveClosed()
    {
        var session = new PlayerSession(content: Content);
        var festival = new TokenEventViewModel(
            Content.GetEventData().GetTokenEventWithId("LanternNight2026_Tokens"), Stub.Of<ILocalizationProvider>(), session.Player, Stub.Of<ICommandPipeline>());
        // The link to the quests depends on the player's list, not on the dates in the content, so
        // adding and removing the entry is enough to open and close the way.
        session.Run(context => session.Player.EventQuestsListModel.AddNewEventQuest("LanternNight2026", context.ModelService));
        Assert.Equal(["EventQuestsState:LanternNight2026", "EventHubState"], Ways());

        session.Run(_ => session.Player.EventQuestsListModel.RemoveEventQuest("LanternNight2026"));
        Assert.Equal(["EventHubState"], Ways());
        // Only the ways to earn tokens change; the one to spend them is still there.
        Assert.Single(festival.GetTokenUsageLinks);

        // Keeps the last state of each address, so MetaState,StoryState,EventHubState becomes
        // EventHubState. The links are read anew at each call, which is how the second assertion
        // sees the removal.
        IEnumerable<string> Ways() => festival.GetTokenSourceLinks.Select(link => link.DeepLink.DeepLinkAddress.Split(',')[^1]);
    }

    /// <summary>No clock says that it is over now, neither at the fair nor on its own page, and its windmills can always be earned.</summary>
    [Fact]
    public void AFestivalMayStayForEver()
    {
        using var game = new InstalledGame();
        // Installed before Start, so that the game finds it when it loads its content. Neither the
        // teaser nor the festival has a start or an end, though both name texts for a timer.
        game.Install("content/JsonEventData/always.json", """
            {
              "EventHubDefinition": [
                {"Id": "Some_Day", "SortOrder": 2, "IsTeaser": true, "BannerImageAddress": "Banners/HedgeFair", "EventHubTitleLocalizationKey": "TokenEvent.HedgeFair.Name",
                 "EventInfoPopupMessageKey": "Event.HedgeFair.Teaser", "TimerStartsLocalizationKey": "Generic.Label.Opens", "TimerEndsLocalizationKey": "Generic.Label.Opens"}],
              "TokenEventDefinition": [
                {"Id": "Always", "SortOrder": 1, "EventCurrencyId": "EventToken", "EventStoreId": "Fair", "EventStoreRootId": "GameModeStore",
                 "EventHubTitleLocalizationKey": "TokenEvent.LanternNight.Name", "TimerEndsLocalizationKey": "Generic.Label.Expiration", "BannerImageAddress": "Banners/LanternNight",
                 "TokenSourceLinks": [{"Label": "TokenEvent.Link.Weekly", "TargetIconPath": "UI_Inventory[EventToken_InventoryIcon]", "TargetStateId": "MetaState,StoryState,EventHubState", "RequiredFeatureUnlock": "EventQuests"}]}]
            }
            """);
        game.Start().Enter();
        game.OpenMission(8, chapter: 2);
        game.TouchUntil("Events", "EventHubState");
        // The fair shows both entries, and neither may have a clock.
        Assert.Empty(Clocks());
        game.TouchUntil("Festival", "TokenEventState");
        Assert.Empty(Clocks());
        // Play follows the source link given above, whose last state is EventHubState.
        game.TouchUntil("Play", "EventHubState");
        game.AssertIsWell();

        // A text that ends in " 0s" counts as a clock. The comparison is ordinal, so the culture
        // of the machine has no say.
        static IEnumerable<string> Clocks() => World.FindAll<Text>().Select(text => text.Value).Where(text => text.EndsWith(" 0s", StringComparison.Ordinal));
    }
}
