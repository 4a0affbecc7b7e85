namespace Corvel;

/// <summary>Answers how heroes grow and which levels to show for them.</summary>
public sealed class BrenmoorHeroInitializationStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        _commandPipeline.ExecuteCommand(_player.BrenmoorHeroModel is null
            ? new InitializeBrenmoorHeroModelCommand(_player)
            : new InitializeBrenmoorHeroDependenciesCommand(_player));
        _iocContainer.RegisterSingleton(_player.CreateCharacterUpgradeProvider(_commandPipeline.ContentManager!));
        var manager = new BrenmoorHeroManager();
        _iocContainer.Inject(manager);
        _iocContainer.RegisterSingleton<IBrenmoorHeroManager>(manager).RegisterSingleton<ICharacterLevelResolver>(manager);
        return Task.CompletedTask;
    }
}
