namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Lets the difference rise from a number some time after it has changed.</summary>
public sealed class StatIncreaseEffectBinding : BindingBase
{
    StatIncreaseEffect? _effect;
    long? _last;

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
        if (_last is { } before && before != value) ShowAsync(value - before).Forget();
        _last = value;
    }

    async Task ShowAsync(long difference)
    {
        await Loop.Delay(DelayInMilliseconds);
        if (!IsAlive) return;
        _effect ??= CreateEffect();
        _effect.Owner.SetActive(false);
        _effect.Init($"+{difference}");
        _effect.Owner.SetActive(true);
    }

    StatIncreaseEffect CreateEffect()
    {
        var copy = StatIncreaseTemplate!.Copy(Owner);
        copy.WorldPosition = Owner.WorldPosition;
        return copy.Get<StatIncreaseEffect>()!;
    }
}
