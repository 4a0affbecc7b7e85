namespace Corvel;

/// <summary>Reports which events the player found running.</summary>
public sealed class LiveEventsAnalyticsStrategy : IStrategy
{
    const string AnalyticsEventId = "LiveEvents";

    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] IAvailabilityResolverModel _availabilityResolver = null!;
    [Inject] IEventDataProvider _eventData = null!;
    [Inject] ShopDataContainer _shopData = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var now = _commandPipeline.Time;
        List<string> running =
        [
            .. _eventData.GetAllAvailableTokenEvents(_availabilityResolver, now).Select(found => found.Id),
            .. _eventData.GetAllAvailableEventQuests(_availabilityResolver, now).Select(found => found.Id),
            .. _shopData.GetAllAvailableBattlepasses(_availabilityResolver, now).Select(found => found.Id),
            .. _shopData.GetAllAvailableGiftDefinitions(_availabilityResolver, now).Select(found => found.Id),
        ];
        if (running is not [])
            _commandPipeline.ExecuteCommand(new SendLiveEventsAnalyticsCommand(AnalyticsEventId, running));
        return Task.CompletedTask;
    }
}
