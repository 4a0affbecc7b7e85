/*
 * Loads the popup's template by its resource name and puts a copy on a canvas; that copy is the
 * presentation which the machine hands back for UnloadAsync to destroy.
 */
namespace Orlend.Sdk.StateManagement;

/// <summary>Shows a state that is a template of its own, on the canvas called "Canvas" or else on any.</summary>
public class PopupTransitionHandler : DefaultStateTransition
{
    public override async Task<object?> LoadAsync(IApplicationState newState, CancellationToken cancellationToken, bool immediate)
    {
        // The state must be an IPopupState, or the cast throws before anything is loaded.
        var name = ((IPopupState)newState).ResourceName;
        var template = await Resources.LoadAsync<SceneObject>(name) ?? throw new InvalidOperationException($"There is no popup \"{name}\"");
        return template.Copy(FindCanvas());
    }

    public override Task UnloadAsync(IApplicationState currentState, object? presentation, CancellationToken cancellationToken, bool immediate)
    {
        ((SceneObject)presentation!).Destroy();
        return Task.CompletedTask;
    }

    public override Task<object?> SwitchAsync(
        IApplicationState oldState, IApplicationState newState, object? oldPresentation, CancellationToken cancellationToken, bool immediate) =>
        throw new NotSupportedException("Popups are entered and left, never switched.");

    /// <summary>
    /// An object named "Canvas" wins; otherwise the owner of a Canvas component found in the world
    /// is used, and with neither the load fails.
    /// </summary>
    static SceneObject FindCanvas() =>
        World.FindObject("Canvas") ?? World.Find<Canvas>()?.Owner ?? throw new InvalidOperationException("Unable to find a canvas");
}
