namespace Corvel.UI;

/// <summary>Lets the difference rise beside a number some time after it has changed. The number of another view model is no change.</summary>
public sealed class StatIncreaseEffectBinding : BindingBase
{
    StatIncreaseEffect? _effect;
    long _last;
    object? _lastOwner;

    public int DelayInMilliseconds { get; set; }

    /// <summary>Carries a <see cref="StatIncreaseEffect"/>.</summary>
    public SceneObject? StatIncreaseTemplate { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(long), typeof(int)];

    public override void Bind()
    {
        var value = GetValueFromDataContext() switch
        {
            null => 0,
            int number => number,
            long number => number,
            var other => throw new InvalidOperationException($"StatIncreaseEffectBinding error at {Owner.Name} expected int or long value. Got {other}"),
        };
        var owner = DataContext!.ViewModelInstance;
        if (owner == _lastOwner && value != _last) ShowAsync(value - _last).Forget();
        (_last, _lastOwner) = (value, owner);
    }

    async Task ShowAsync(long difference)
    {
        await Loop.Delay(DelayInMilliseconds);
        if (!IsAlive || !Owner.ActiveInTree) return;
        _effect ??= CreateEffect();
        _effect.Owner.SetActive(false);
        _effect.Init($"{difference:+#;-#}");
        _effect.Owner.SetActive(true);
    }

    StatIncreaseEffect CreateEffect()
    {
        var copy = StatIncreaseTemplate!.Copy(Owner);
        copy.WorldPosition = Owner.WorldPosition;
        return copy.Get<StatIncreaseEffect>()!;
    }
}
