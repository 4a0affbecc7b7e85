namespace Corvel.UI;

using System.Numerics;

/// <summary>The news on the title page. Whoever is quicker than the game sees them as soon as they are there.</summary>
public sealed class NewsPopupController : PopupController
{
    [Inject] IocContainer _iocContainer = null!;

    [Setting] Rectangle _list = null!;
    [Setting] SceneObject _rows = null!;

    NewsPaper? _paper;
    List<NewsDefinition> _news = [];
    int _readCount;

    public override void InitializePopup() => TryShow();

    protected override void OnUpdate()
    {
        if (_paper is null) TryShow();
        else if (_readCount < _news.Count && IsSeenToItsEnd(_rows.GetActiveChild(_readCount))) _paper.NoteRead(_news[_readCount++]);
    }

    void TryShow()
    {
        if (_iocContainer.GetSingleton<NewsPaper>() is not { IsLoaded: true } paper) return;
        (_paper, _news) = (paper, [.. paper.GetShownNews()]);
        InitializeDataContext(new NewsHeadlines([.. _news.Select(news => new NewsHeadline(news))], IsEmpty: _news.Count == 0));
    }

    bool IsSeenToItsEnd(SceneObject row) => LowerEdge(row.Get<Rectangle>()!) >= LowerEdge(_list);

    static float LowerEdge(Rectangle place)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        place.GetWorldCorners(corners);
        return corners[0].Y;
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
