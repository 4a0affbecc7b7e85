namespace Corvel.Client.Tests.Screens;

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
        session.Run(context => session.Player.EventQuestsListModel.AddNewEventQuest("LanternNight2026", context.ModelService));
        Assert.Equal(["EventQuestsState:LanternNight2026", "EventHubState"], Ways());

        session.Run(_ => session.Player.EventQuestsListModel.RemoveEventQuest("LanternNight2026"));
        Assert.Equal(["EventHubState"], Ways());
        Assert.Single(festival.GetTokenUsageLinks);

        IEnumerable<string> Ways() => festival.GetTokenSourceLinks.Select(link => link.DeepLink.DeepLinkAddress.Split(',')[^1]);
    }
}
