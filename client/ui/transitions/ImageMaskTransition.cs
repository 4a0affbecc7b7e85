namespace Corvel.Transitions;

/// <summary>A colour closes over the last screen, dark parts of the mask first, and opens again on the next one.</summary>
public sealed class ImageMaskTransition : Transition
{
    public Texture? MaskTexture { get; set; }

    public Color BackgroundColor { get; set; } = Color.Black;

    /// <summary>Of closing and of opening, each.</summary>
    public float Duration { get; set; } = .9f;

    public override string ShaderName => "Transitions/Mask";

    public override async Task Execute(TransitionContext ctx)
    {
        ctx.Material.SetColor(TintColor, BackgroundColor);
        if (MaskTexture is not null) ctx.Material.SetTexture("_MaskTex", MaskTexture);
        var loading = ctx.LoadNextScene();
        await AnimateMaterialAsync(ctx, Duration, reverseDirection: false);
        await loading;
        await ctx.RevealAsync();
        ctx.CreateTransparentTexture();
        await AnimateMaterialAsync(ctx, Duration, reverseDirection: true);
    }
}
