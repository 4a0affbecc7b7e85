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
        var news = paper.GetShownNews().Select(news => new NewsHeadline(news.Title ?? "", news.Content ?? "", news.Thumbnail ?? "")).ToList();
        InitializeDataContext(new NewsHeadlines(news, IsEmpty: news.Count == 0));
        return true;
    }
}

/// <summary>What is new today.</summary>
/// <param name="News">None: they are still on their way.</param>
public sealed record NewsHeadlines(IReadOnlyList<NewsHeadline>? News, bool IsEmpty) : IViewModel;

/// <param name="Picture">Its address.</param>
public sealed record NewsHeadline(string Title, string Text, string Picture) : IViewModel;
