namespace Corvel;

/// <summary>Brings what the game knows of other players, and who reads what players write to each other.</summary>
public sealed class NeighboursStrategy : IStrategy
{
    const int KeptProfiles = 50;

    [Inject] IocContainer _iocContainer = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] GameDataContainer _gameData = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] ILumoraService _platform = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var profiles = new PlayerDiscoveryController();
        profiles.Initialize(_commandPipeline, cancelToken);
        profiles.EnableFileCache(KeptProfiles);
        profiles.GetCurrentPlayerDiscoverable(_gameData);
        if (_platform.Profile is { } platformProfile) profiles.FollowPlatformProfile(platformProfile, _player);
        _iocContainer.RegisterSingleton(profiles);
        _iocContainer.RegisterSingleton<IProfanityChecker>(new BroxProfanityChecker(new ProfanityEvaluator(_commandPipeline, null), cancelToken));
        return Task.CompletedTask;
    }
}
