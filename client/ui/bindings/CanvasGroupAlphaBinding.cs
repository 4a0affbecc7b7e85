namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Lets its group approach the wanted opacity, ever more slowly.</summary>
public sealed class CanvasGroupAlphaBinding : BindingBase
{
    const float TargetReachedThreshold = .0025f;

    CanvasGroup? group;
    float targetAlpha = 1;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(float)];

    public override void Bind() => targetAlpha = GetValueFromDataContext<float>();

    protected override void OnWake() => group = this.GetRequired<CanvasGroup>();

    protected override void OnUpdate()
    {
        var rest = targetAlpha - group!.Alpha;
        if (Math.Abs(rest) > TargetReachedThreshold) group.Alpha += rest * Math.Clamp(Time.Delta, 0, 1);
    }
}
