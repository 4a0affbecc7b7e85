namespace Corvel.UI;

/// <summary>Lets something in the world, such as particles, come softly and go in the same way.</summary>
public sealed class RendererFade : Component
{
    const string BaseColor = "_BaseColor";

    Material _material = null!;
    Color _color;

    public Renderer Renderer { get; set; } = null!;

    /// <summary>How much of it comes or goes in a second.</summary>
    public float TransitionSpeed { get; set; } = 1;

    /// <summary>What lies behind it fades in: it goes.</summary>
    [NotCopied] public bool FadeIn { get; set; }

    protected override void OnWake()
    {
        Renderer.Material = _material = Renderer.Material?.Copy() ?? new("Flash");
        Show(_material.GetColor(BaseColor).WithAlpha(0));
    }

    protected override void OnUpdate()
    {
        var (target, step) = (FadeIn ? 0 : 1, TransitionSpeed * Time.Delta);
        if (_color.A != target) Show(_color.WithAlpha(Math.Clamp(target, _color.A - step, _color.A + step)));
    }

    void Show(Color color) => _material.SetColor(BaseColor, _color = color);
}
