/*
 * Presents several controllers as one by passing calls on to its members. The application
 * controllers take part in preparing, filling, finalizing and handing over data, while the data
 * context controllers are only injected, initialized and started, each time before the others.
 */
namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>The controllers of all views that a state shows, as one.</summary>
public sealed class CompoundStateController(IApplicationStateController[] controllers, DataContextViewController[] dataContextViewControllers)
    : IApplicationStateController, INotifyInjection
{
    [Inject] IocContainer _container = null!;

    public void OnDependencyInjectionCompleted()
    {
        foreach (var controller in dataContextViewControllers) _container.Inject(controller);
        foreach (var controller in controllers) _container.Inject(controller);
    }

    public Task PrepareAsync(IApplicationStateContext stateContext) => AllAsync(controller => controller.PrepareAsync(stateContext));

    /// <summary>Each fills a part of the page, and frames come between them.</summary>
    public async Task InitializeAsync()
    {
        // The data contexts are set up before the first controller begins to fill its part.
        foreach (var controller in dataContextViewControllers) controller.InitializeDataContext(null);
        var filling = new List<Task>();
        foreach (var controller in controllers)
        {
            await Loop.Breathe(Loop.PageRoom);
            // Not awaited here, so a later controller can start while earlier ones are still
            // filling; WhenAll below waits for them together.
            filling.Add(controller.InitializeAsync());
        }
        await Task.WhenAll(filling);
    }

    public Task FinalizeAsync() => AllAsync(controller => controller.FinalizeAsync());

    public Task UnloadAsync() => Task.CompletedTask;

    public object? GetDataForState(IApplicationState newState, StateRouting? routing)
    {
        // Array order decides: the first answer that is not null wins, and the controllers after
        // it are not asked.
        foreach (var controller in controllers)
            if (controller.GetDataForState(newState, routing) is { } data) return data;
        return null;
    }

    public void StartState()
    {
        foreach (var controller in dataContextViewControllers) controller.StartState();
        foreach (var controller in controllers) controller.StartState();
    }

    Task AllAsync(Func<IApplicationStateController, Task> step) => Task.WhenAll([.. controllers.Select(step)]);
}
