/*
 * Puts what the adventures need into the container. The model is created by a command and
 * registered under its types, then the services that work on it are made, injected and registered
 * one by one.
 */
namespace Corvel;

/// <summary>Gives the player a place on the moor once the adventures are open to anybody.</summary>
public sealed class AdventureInitializationStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        // Comes before the feature check, so the data provider is registered even while the
        // adventures are closed.
        _iocContainer.RegisterSingleton(AdventureDataProviderProxy.Create(_commandPipeline.ContentManager!));
        if (!_player.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.Adventure)) return Task.CompletedTask;
        // Must run before the registrations below, which read _player.AdventureModel and take it
        // to be set.
        _commandPipeline.ExecuteCommand(new InitializeAdventureModelCommand(_player));
        _iocContainer
            .RegisterSingleton(_player.AdventureModel!)
            .RegisterSingleton<IAdventureModel>(_player.AdventureModel!)
            .RegisterSingleton<ITeamSelectionStorage>(_player.TeamSelection)
            .RegisterSingleton(new BattleStepStatusProvider())
            .RegisterFactoryMethod<ICharacterDialogProvider>(() => _commandPipeline.GetCharacterDialogProvider());
        Register(new AdventureController());
        Register(new AdventureFirstVisitStrategy());
        Register(new CampaignInitializer());
        Register(new CampaignShelf());
        Register(new CampaignCardInteractionHandler());
        // The town tells whoever reads none of them when the next one opens.
        if (_player.AdventureModel!.CampaignProgress.Count > 0 && !_player.AdventureModel.IsAnyCampaignUnfinished())
            _iocContainer.GetRequiredSingleton<AdventureFirstVisitStrategy>().ReadBooksAsync().Forget();
        // ReadBooksAsync may still be running at this point, since it is started without being
        // awaited.
        return Task.CompletedTask;
    }

    void Register<T>(T service) where T : class
    {
        // Injection comes first, so a service is not yet registered while its own dependencies are
        // filled in.
        _iocContainer.Inject(service);
        _iocContainer.RegisterSingleton(service);
    }
}
