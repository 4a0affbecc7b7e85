namespace Corvel.UI;

/// <summary>Lets its group approach the wanted opacity, ever more slowly.</summary>
public sealed class CanvasGroupAlphaBinding : BindingBase
{
    const float TargetReachedThreshold = .0025f;

    CanvasGroup? _group;
    float _targetAlpha = 1;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(float)];

    public override void Bind() => _targetAlpha = GetValueFromDataContext<float>();

    /// <summary>For something else that stands in the same place now.</summary>
    public void Arrive()
    {
        if (_group is not null) _group.Alpha = _targetAlpha;
    }

    protected override void OnWake() => _group = this.GetRequired<CanvasGroup>();

    protected override void OnUpdate()
    {
        var rest = _targetAlpha - _group!.Alpha;
        if (Math.Abs(rest) > TargetReachedThreshold) _group.Alpha += rest * Math.Clamp(Time.Delta, 0, 1);
    }
}
