namespace Corvel.Transitions;

/// <summary>The last screen fades into a colour, and the colour into the next screen.</summary>
public sealed class FadeTransition : Transition
{
    public Color FadeToColor { get; set; } = Color.Black;

    public float Duration { get; set; } = .25f;

    public override string ShaderName => "Transitions/Fader";

    public override async Task Execute(TransitionContext ctx)
    {
        ctx.Material.SetColor(TintColor, FadeToColor);
        await ctx.LoadNextScene();
        await ctx.RevealAsync();
        await AnimateMaterialAsync(ctx, Duration, reverseDirection: false);
    }
}
