namespace Corvel.Transitions;

/// <summary>A wind blows the last screen away in strips.</summary>
public sealed class WindTransition : Transition
{
    public bool UseCurvedWind { get; set; }

    public float Duration { get; set; } = .5f;

    /// <summary>How ragged the edge is, as a part of the screen's width.</summary>
    public float Size { get; set; } = .3f;

    public float WindVerticalSegments { get; set; } = 100;

    public override string ShaderName => UseCurvedWind ? "Transitions/CurvedWind" : "Transitions/Wind";

    public override async Task Execute(TransitionContext ctx)
    {
        ctx.Material.SetFloat("_Size", Size);
        ctx.Material.SetFloat("_WindVerticalSegments", WindVerticalSegments);
        ctx.Material.SetFloat(Progress, 0);
        await ctx.LoadNextScene();
        await ctx.RevealAsync();
        await AnimateMaterialAsync(ctx, Duration, reverseDirection: false);
    }
}
