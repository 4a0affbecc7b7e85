namespace Corvel;

/// <summary>Lets event quests begin, start over and end in time, from the moment on in which they open to the player.</summary>
public sealed class EventQuestsInitializationStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] IEventDataProvider _eventData = null!;
    [Inject] DailyRound _round = null!;

    readonly EventChangeNotifier _changes = new();

    /// <summary>When an event begins, starts over or ends next. At the start of the game all are looked at.</summary>
    long _next;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        _iocContainer.RegisterSingleton(_changes);
        _round.Add(() => _next, FollowEvents);
        if (_player.IsFeatureUnlocked(FeatureUnlock.EventQuests)) return Task.CompletedTask;
        _next = long.MaxValue;
        _commandPipeline.OnCommandExecuted += WaitForFeature;
        return Task.CompletedTask;
    }

    void WaitForFeature(IModelCommand command)
    {
        if (!_player.IsFeatureUnlocked(FeatureUnlock.EventQuests)) return;
        _commandPipeline.OnCommandExecuted -= WaitForFeature;
        _next = 0;
        _round.RunSoon();
    }

    /// <summary>Those that content no longer knows go first: the other commands look all of them up.</summary>
    void FollowEvents()
    {
        var (quests, inventory, events, resolver) = (_player.EventQuestsListModel, _player.MainInventory, _player.EventRuleBrokerModel, _player.AvailabilityResolver);
        _commandPipeline.ExecuteCommand(new CleanObsoleteEventQuestsCommand(quests));
        _commandPipeline.ExecuteCommand(new CleanExpiredEventQuestsCommand(quests, inventory, events, _player.Inbox));
        _commandPipeline.ExecuteCommand(new InitializeEventQuestsCommand(quests, inventory, resolver, events));
        _commandPipeline.ExecuteCommand(new ResetRecurringEventQuestCommand(quests, inventory, resolver, events, _player.Inbox));
        var now = _commandPipeline.Time;
        _next = _eventData.GetAllEventQuests()
            .SelectMany(quest => new[] { quest.Definition.StartDate, quest.Definition.EndDate })
            .Concat(quests.EventList.Select(quest => quest.ResetTimestamp))
            // Festivals go on after their games.
            .Concat(_eventData.GetAvailableEventHubItems(resolver, now).Select(item => item.EndDate))
            .Where(moment => moment >= now)
            .DefaultIfEmpty(long.MaxValue)
            .Min();
        _changes.NotifyOfEventChange();
    }
}
