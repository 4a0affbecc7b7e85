namespace Corvel;

using System.Globalization;

/// <summary>Tells outside services of the great steps: some are written here, the others in content.</summary>
public sealed class ExternalAnalyticsEventStrategy : IStrategy
{
    [Inject] ExternalAnalytics _externalAnalytics = null!;
    [Inject] GameDataContainer _gameData = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] IEventRuleBrokerModel _eventBroker = null!;
    [Inject] IStoryProvider _story = null!;
    [Inject] ILocalizationProvider _texts = null!;

    /// <summary>Ten heroes at once are ten events, before the first one is noted.</summary>
    readonly HashSet<string> _sentOnce = [];

    /// <summary>Clubs also take and dismiss players without their own doing.</summary>
    Guid _clubId;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        foreach (var definition in _gameData.ExternalAnalyticsEventDefinitions.Where(definition => !definition.IsTriggeredOnce || !_player.Seen.IsSeen(definition.Id, SeenItemType.ExternalAnalyticsEvent)))
            _eventBroker.AddRuleListener(definition, (_, _) => Send(definition));

        _clubId = _player.ClubId;
        _commandPipeline.OnCommandExecuted += FollowCommand;
        _texts.OnLanguageChanged += ReportLanguage;
        ReportLanguage(_texts.GetCurrentLanguage());
        return Task.CompletedTask;
    }

    // --- Written in content ---

    void Send(ExternalAnalyticsEventDefinition definition)
    {
        if (definition.IsTriggeredOnce && !_sentOnce.Add(definition.Id)) return;
        if (string.IsNullOrEmpty(definition.ExternalEventParameterName)) _externalAnalytics.TrackEvent(definition.ExternalEventName!);
        else
        {
            var value = _player.EvaluateExpression(definition.ExternalEventParameterValueExpression!).ToObject();
            _externalAnalytics.TrackEvent(definition.ExternalEventName!, definition.ExternalEventParameterName, Convert.ToString(value, CultureInfo.InvariantCulture)!);
        }
        if (definition.IsTriggeredOnce) ForgetAsync(definition).Forget();
    }

    /// <summary>The command that brought it here is still running.</summary>
    async Task ForgetAsync(ExternalAnalyticsEventDefinition definition)
    {
        await Loop.Turn();
        _eventBroker.RemoveRuleListener(definition);
        _commandPipeline.ExecuteCommand(new MarkAsSeenCommand(_player, definition.Id, SeenItemType.ExternalAnalyticsEvent, expirationDate: 0));
    }

    // --- Written here ---

    void FollowCommand(IModelCommand command)
    {
        FollowClub();
        switch (command)
        {
            case SendDailyLoginEventCommand: _externalAnalytics.TrackEvent("daily_login"); break;
            case CreateClubCommand: _externalAnalytics.TrackEvent("create_guild"); break;
            case InitializeScheduledPortalCommand or InitializeTokenPortalCommand: _externalAnalytics.TrackEvent("portal_start"); break;
            case CompletePortalCommand: _externalAnalytics.TrackEvent("portal_complete"); break;
            case UpdateStoryMissionProgressCommand: ReportChapter(_story.GetMissionDefinition(_player.CurrentMission.Id!)); break;
        }
    }

    void FollowClub()
    {
        if (_player.ClubId == _clubId) return;
        if (_clubId != Guid.Empty)
            _externalAnalytics.TrackEvent(ExternalAnalytics.LeftGuildEventName, "id", _clubId.ToString());
        _clubId = _player.ClubId;
        if (_clubId != Guid.Empty)
            _externalAnalytics.TrackEvent(ExternalAnalytics.JoinedGuildEventName, "id", _clubId.ToString());
    }

    void ReportChapter(StoryMissionDefinition won)
    {
        if (!_story.IsChapterComplete(won.ChapterNumber, won.MissionNumber)) return;
        if (won.ChapterNumber == 1) _externalAnalytics.TrackEvent(ExternalAnalytics.TutorialCompletedEventName);
        var chapter = won.ChapterNumber.ToString(CultureInfo.InvariantCulture);
        _externalAnalytics.TrackEvent($"chapter_{chapter}_complete", "chapter_completed", chapter);
    }

    void ReportLanguage(string language) => _externalAnalytics.TrackEvent(ExternalAnalytics.LanguageChangedEventName, "language", language);
}
