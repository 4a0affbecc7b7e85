namespace Orlend.Sdk.StateManagement;

/// <summary>Completes or replaces every controller and transition before it is used.</summary>
public interface IStateMachineFilter
{
    Task<IApplicationStateController> InitializeControllerAsync(IApplicationStateController controller);

    Task<IApplicationStateTransition> InitializeTransitionAsync(IApplicationStateTransition transition);
}
