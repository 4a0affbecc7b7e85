namespace Corvel;

/// <summary>Lets screens show pictures that a game service has.</summary>
public sealed class PictureStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] CommandPipeline _commandPipeline = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var pictures = new SpriteManager(_commandPipeline, cancelToken);
        _iocContainer.RegisterSingleton(pictures);
        return pictures.LoadListAsync();
    }
}
