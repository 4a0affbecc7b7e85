namespace Corvel.Transitions;

/// <summary>A way in which the picture of the last screen gives way to the next one.</summary>
public abstract class Transition
{
    protected const string Progress = "_Progress", TintColor = "_TintColor";

    /// <summary>Draws the picture untouched at progress 0 and lets the new screen through at the end.</summary>
    public abstract string ShaderName { get; }

    public abstract Task Execute(TransitionContext ctx);

    public virtual void Initialize(TransitionContext ctx) => ctx.Material.SetFloat(Progress, 0);

    /// <summary>Moves the progress from 0 to 1, or back, slowly at first. A paused game does not hold it up.</summary>
    protected static async Task AnimateMaterialAsync(TransitionContext ctx, float duration, bool reverseDirection)
    {
        for (var elapsed = 0f; elapsed < duration;)
        {
            elapsed += Time.UnscaledDelta;
            var part = Math.Min(elapsed / duration * (elapsed / duration), 1);
            ctx.Material.SetFloat(Progress, reverseDirection ? 1 - part : part);
            await Loop.NextFrame();
        }
    }
}
