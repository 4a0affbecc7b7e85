namespace Corvel;

/// <summary>What there is to read, in the player's language or else in English.</summary>
public sealed class NewsPaper
{
    const string ContentType = "NewsItem", English = "en-US";

    IReadOnlyList<NewsDefinition> _news = [];

    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ILoggingService _log = null!;

    /// <summary>The one in which the news are written.</summary>
    public string Language { get; private set; } = English;

    public bool IsLoaded { get; private set; }

    public async Task LoadAsync(string language, CancellationToken cancelToken)
    {
        var translated = await LoadNewsAsync(language, cancelToken);
        Language = translated is null ? English : language;
        _news = translated ?? await LoadNewsAsync(English, cancelToken) ?? [];
        IsLoaded = true;
    }

    /// <summary>Those that hold now for this player, the newest first. What leads to a place that the game does not have is no news yet.</summary>
    public IEnumerable<NewsDefinition> GetShownNews() => _news
        .Where(news => news.IsWithinValidityPeriod(TimeSpan.Zero, _commandPipeline.Time) && IsMeantForPlayer(news) && LeadsSomewhere(news))
        .OrderByDescending(news => news.DisplayFrom);

    /// <summary>The way within the game that the news offer; none when they lead to a web page or nowhere.</summary>
    public IDeepLink? FindWay(NewsDefinition news) => news.ExternalLinkUrl is { Scheme: "brenmoor" } link
        ? new ExternalDeepLink(_commandPipeline.ContentManager!.GetDeeplinkProvider().GetDefinition(DeeplinkHandler.GetDeeplinkTargetId(link.OriginalString)))
        : null;

    async Task<NewsDefinition[]?> LoadNewsAsync(string language, CancellationToken cancelToken) =>
        await _commandPipeline.TryLoadContentAsync(ContentType, $"{ContentType}/{language}", cancelToken) as NewsDefinition[];

    bool LeadsSomewhere(NewsDefinition news) => FindWay(news) is not { } way || Doors.LeadsSomewhere(CorvelViewControllerBase.ReadRoute(way.DeepLinkAddress).RoutePath.Last());

    /// <summary>Nobody can tell before the player is known.</summary>
    bool IsMeantForPlayer(NewsDefinition news)
    {
        if (string.IsNullOrEmpty(news.DisplayCondition)) return true;
        try
        {
            return _iocContainer.GetSingleton<ExpressionEvaluator>() is { } rules && rules.EvaluateValue(news.DisplayCondition);
        }
        catch (Exception exception) when (exception is UnknownMethodException or UnknownVariableException or SyntaxException)
        {
            _log.Error(() => $"News item condition evaluation failed: {exception}");
            return false;
        }
    }
}
