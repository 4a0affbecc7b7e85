namespace Corvel.UI;

/// <summary>The news on the title page. Whoever is quicker than the game sees them as soon as they are there.</summary>
public sealed class NewsPopupController : PopupController
{
    [Inject] IocContainer _iocContainer = null!;

    bool _isWaiting;

    public override void InitializePopup() => _isWaiting = !TryShow();

    protected override void OnUpdate()
    {
        if (_isWaiting) _isWaiting = !TryShow();
    }

    bool TryShow()
    {
        if (_iocContainer.GetSingleton<NewsPaper>() is not { IsLoaded: true } paper) return false;
        var news = paper.GetShownNews().Select(news => new NewsHeadline(news)).ToList();
        InitializeDataContext(new NewsHeadlines(news, IsEmpty: news.Count == 0));
        return true;
    }
}

/// <summary>What is new today.</summary>
/// <param name="News">None: they are still on their way.</param>
public sealed record NewsHeadlines(IReadOnlyList<NewsHeadline>? News, bool IsEmpty) : IViewModel;

public sealed class NewsHeadline(NewsDefinition news) : IViewModel
{
    public string Title => news.Title ?? "";

    public string Text => news.Content ?? "";

    /// <inheritdoc cref="NewsViewModel.Thumbnail"/>
    public string Picture => news.HasPhoto ? "" : news.Thumbnail ?? "";

    /// <inheritdoc cref="NewsViewModel.Photo"/>
    public string Photo => news.HasPhoto ? news.Thumbnail! : "";
}
