namespace Corvel;

/// <summary>Lets no button change the screen while another change is under way. Follows the filter that reports; others may be added behind.</summary>
public sealed class InputGuardStrategy : IStrategy
{
    [Inject] IClientCommandFilter _filters = null!;
    [Inject] IAvailabilityResolverModel _features = null!;
    [Inject] IStateMachine _stateMachine = null!;
    [Inject] TimeProvider _clock = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var filters = (CompoundClientCommandFilter)_filters;
        filters.Add(new StateTransitionClientCommandFrequencyFilter(_clock));
        filters.Add(new StateTransitionClientCommandFilter(
            _stateMachine,
            _features.IsFeatureMasterEnabled(FeatureUnlock.BlockInputOnPopupTransition),
            _features.IsFeatureMasterEnabled(FeatureUnlock.BlockInputOnStateMachineTransition)));
        return Task.CompletedTask;
    }
}
