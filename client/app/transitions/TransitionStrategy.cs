namespace Corvel;

using static Orlend.Sdk.StateManagement.StateChangeType;

/// <summary>Covers the great changes of scene, and gives the battle a curtain of its own.</summary>
public sealed class TransitionStrategy(IocContainer iocContainer, DravoConnector dravoConnector) : IStrategy<ITransitionInjector>
{
    static readonly string[] CoveredEntries =
    [
        "BattlepassState", "MissionDetailsState", "DruskState", "TeamSelectionState", "ClubBossState", "AdventureState", "EventQuestsState",
    ];

    static readonly string[] CoveredExits = ["MissionDetailsState", "TeamSelectionState"];

    public Task<ITransitionInjector> ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var injector = new DravoTransitionInjector(iocContainer, dravoConnector, loggingService);
        injector.AddTransition(Entry, "StoryState", isOneTime: true);
        injector.AddTransition(Entry, "CombatState", new BattleStateTransition());
        AddGate(injector);
        foreach (var state in CoveredEntries) injector.AddTransition(Entry, state);
        foreach (var state in CoveredExits) injector.AddTransition(Exit, state);
        return Task.FromResult<ITransitionInjector>(injector);
    }

    /// <summary>The picture of the last screen outlives scenes: that of a game before this one has to go.</summary>
    void AddGate(DravoTransitionInjector injector)
    {
        World.Find<TransitionManager>()?.Owner.Destroy();
        var manager = TransitionManager.Create(dravoConnector, iocContainer.GetRequiredSingleton<IStateMachine>());
        iocContainer.Inject(manager);
        iocContainer.RegisterSingleton(manager);
        injector.AddTransition(Entry, "PortalState", new GateTransition());
    }
}
