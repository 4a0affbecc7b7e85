namespace Corvel.UI;

/// <summary>Dims or tints whole branches of a screen, such as a speaker who only listens.</summary>
public sealed class ColorizeGraphicsEffect : Component
{
    readonly List<CanvasGroup> _tinted = [];

    public bool ApplyOnEnable { get; set; } = true;

    public bool RestoreOnDisable { get; set; } = true;

    /// <summary>Everything is multiplied by it.</summary>
    public Color EffectColor
    {
        get;
        set
        {
            field = value;
            foreach (var group in _tinted) group.Tint = value;
        }
    } = Color.White;

    /// <summary>What is tinted, with all below; none: the own object.</summary>
    public List<SceneObject> DynamicContainers { get; set; } = [];

    public void Apply()
    {
        Restore();
        foreach (var branch in DynamicContainers is [] ? [Owner] : DynamicContainers) _tinted.Add(branch.GetOrAdd<CanvasGroup>());
        EffectColor = EffectColor;
    }

    public void Restore()
    {
        foreach (var group in _tinted) group.Tint = Color.White;
        _tinted.Clear();
    }

    protected override void OnEnabled()
    {
        if (ApplyOnEnable) Apply();
    }

    protected override void OnDisabled()
    {
        if (RestoreOnDisable) Restore();
    }
}
