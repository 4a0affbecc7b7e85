namespace Corvel;

/// <summary>Fetches the news, and again when the player chooses another language. The game goes on without them.</summary>
public sealed class NewsStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ILocalizationProvider _localization = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var paper = new NewsPaper();
        _iocContainer.Inject(paper);
        _iocContainer.RegisterSingleton(paper);
        _localization.OnLanguageChanged += language => paper.LoadAsync(language, cancelToken).Forget();
        return paper.LoadAsync(_localization.GetCurrentLanguage(), cancelToken);
    }
}
