/*
 * Adds a fade and a sideways slide to the popup that the base handler loads. LoadAsync leaves it
 * transparent, then entering and leaving both run FadeAsync, with alpha going from 0 to 1 or back.
 */
namespace Orlend.Sdk.StateManagement;

using System.Numerics;

/// <summary>As its base, but the popup slides in from the left and out to it, and fades.</summary>
public sealed class FadingPopupTransitionHandler : PopupTransitionHandler
{
    const float FadeTime = .2f, MoveAmount = 100;

    public override async Task<object?> LoadAsync(IApplicationState newState, CancellationToken cancellationToken, bool immediate)
    {
        var popup = (SceneObject)(await base.LoadAsync(newState, cancellationToken, immediate))!;
        popup.GetOrAdd<CanvasGroup>().Alpha = 0;
        return popup;
    }

    public override Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken) =>
        FadeAsync((SceneObject)presentation!, 0, 1, cancellationToken);

    public override Task ExitTransitionAsync(object? presentation, CancellationToken cancellationToken) =>
        FadeAsync((SceneObject)presentation!, 1, 0, cancellationToken);

    static async Task FadeAsync(SceneObject popup, float start, float end, CancellationToken token)
    {
        var (group, place, began) = (popup.GetOrAdd<CanvasGroup>(), popup.LocalPosition, Time.Now);
        for (var passed = 0f; passed < FadeTime; passed = (float)(Time.Now - began))
        {
            group.Alpha = start + (end - start) * passed / FadeTime;
            // The offset follows alpha: 0.05 seconds into entering, alpha is 0.25 and the popup
            // stands 75 units left of its place. That place was read before the loop, so offsets
            // do not add up.
            popup.LocalPosition = place - new Vector3((1 - group.Alpha) * MoveAmount, 0, 0);
            await Loop.NextFrame();
            // On cancellation or a destroyed popup the final values are not set.
            if (token.IsCancellationRequested || !popup.IsAlive) return;
        }
        (group.Alpha, popup.LocalPosition) = (end, place);
    }
}
