/*
 * Lets the container inject into the given controller or transition and returns that same
 * instance, never a replacement. Neither method is async, so an exception from Inject is thrown at
 * the call itself.
 */
namespace Orlend.Sdk.StateManagement;

/// <summary>Gives every controller and transition the services that it asks for.</summary>
public sealed class InjectFilter(IocContainer iocContainer) : IStateMachineFilter
{
    public Task<IApplicationStateController> InitializeControllerAsync(IApplicationStateController controller)
    {
        iocContainer.Inject(controller);
        return Task.FromResult(controller);
    }

    public Task<IApplicationStateTransition> InitializeTransitionAsync(IApplicationStateTransition transition)
    {
        iocContainer.Inject(transition);
        return Task.FromResult(transition);
    }
}
