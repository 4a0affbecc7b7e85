namespace Corvel;

/// <summary>What there is to read, in the player's language as far as somebody has translated it.</summary>
public sealed class NewsPaper
{
    /// <summary>The language whose news have everything: when they are shown, where they lead, and what they pay.</summary>
    public const string English = "en-US";

    const string ContentType = "NewsItem";

    readonly HashSet<string> _readBeforePlay = [];

    /// <summary>By language. Content is loaded once in a session, and players may change their language more often.</summary>
    readonly Dictionary<string, NewsDefinition[]> _editions = [];

    IReadOnlyList<NewsDefinition> _news = [];

    /// <summary>The language that was asked for last. An earlier one may arrive later.</summary>
    string? _language;

    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ILoggingService _log = null!;

    public bool IsLoaded { get; private set; }

    public async Task LoadAsync(string language, CancellationToken cancelToken)
    {
        _language = language;
        var english = await LoadNewsAsync(English, cancelToken) ?? [];
        var translated = language == English ? null : await LoadNewsAsync(language, cancelToken);
        if (language != _language) return;
        _news = translated is null ? english : [.. english.Select(news => Translate(news, Array.Find(translated, other => other.Id == news.Id)))];
        IsLoaded = true;
    }

    /// <summary>Those that hold now for this player, the newest first. What leads to a place that the game does not have is no news yet.</summary>
    public IEnumerable<NewsDefinition> GetShownNews() => _news
        .Where(news => news.IsWithinValidityPeriod(TimeSpan.Zero, _commandPipeline.Time) && IsMeantForPlayer(news) && LeadsSomewhere(news))
        .OrderByDescending(news => news.DisplayFrom);

    /// <summary>On the title page, where nobody knows yet who the player is. What brings a gift stays new until that is taken.</summary>
    public void NoteRead(NewsDefinition news)
    {
        if (!news.HasRewards) _readBeforePlay.Add(news.Id);
    }

    /// <summary>What was read on the title page is no news in the post any more.</summary>
    public void RememberRead(PlayerModel player)
    {
        foreach (var id in _readBeforePlay)
            if (!player.Seen.IsSeen(id, SeenItemType.News))
                _commandPipeline.ExecuteCommand(new MarkAsSeenCommand(player, id, SeenItemType.News, 0));
    }

    /// <summary>The way within the game that the news offer; none when they lead to a web page or nowhere.</summary>
    public static IDeepLink? FindWay(NewsDefinition news, IContentManager content) => news.ExternalLinkUrl is { Scheme: "brenmoor" } link
        ? new ExternalDeepLink(content.GetDeeplinkProvider().GetDefinition(DeeplinkHandler.GetDeeplinkTargetId(link.OriginalString)))
        : null;

    async Task<NewsDefinition[]?> LoadNewsAsync(string language, CancellationToken cancelToken)
    {
        if (_editions.TryGetValue(language, out var edition)) return edition;
        if (await _commandPipeline.TryLoadContentAsync(ContentType, $"{ContentType}/{language}", cancelToken) is not NewsDefinition[] loaded) return null;
        return _editions[language] = loaded;
    }

    static NewsDefinition Translate(NewsDefinition news, NewsDefinition? translation)
    {
        return translation is null ? news : news with
        {
            Title = Choose(translation.Title, news.Title),
            Subtitle = Choose(translation.Subtitle, news.Subtitle),
            Content = Choose(translation.Content, news.Content),
            ExternalLinkText = Choose(translation.ExternalLinkText, news.ExternalLinkText),
        };

        static string? Choose(string? translated, string? english) => string.IsNullOrEmpty(translated) ? english : translated;
    }

    bool LeadsSomewhere(NewsDefinition news) => FindWay(news, _commandPipeline.ContentManager!) is not { } way || Doors.LeadsSomewhere(CorvelViewControllerBase.ReadRoute(way.DeepLinkAddress).RoutePath.Last());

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
