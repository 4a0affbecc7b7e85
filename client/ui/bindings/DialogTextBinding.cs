namespace Corvel.UI;

/// <summary>Gives a line to the <see cref="TextAnimationController"/> on its object or below. Who shows the line starts it.</summary>
public sealed class DialogTextBinding : BindingBase
{
    TextAnimationController? _letters;
    string? _targetText;

    /// <summary>The first line stays, whatever the view model says later.</summary>
    public bool OnlyInitialBind { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(string)];

    public bool AnimationRunning => Letters.AnimationActive;

    TextAnimationController Letters => _letters ??= Owner.InChildren<TextAnimationController>(includeInactive: true)
        ?? throw new InvalidOperationException($"Nothing reveals the text at {this.GetFullPathInHierarchy()}");

    public override void Bind()
    {
        if (!OnlyInitialBind || _targetText is null) _targetText = GetValueFromDataContext<string>();
    }

    public void StartAnimation() => Letters.StartAnimation(_targetText ?? "");

    public void SkipAnimation() => Letters.SkipAnimation();

    /// <summary>What the whole line will need.</summary>
    public float CalculateTextHeight()
    {
        Letters.TextComponent.Value = _targetText ?? "";
        return Letters.TextComponent.PreferredHeight;
    }
}
