namespace Corvel.UI;

/// <summary>Sets a parameter of the animator beside it; of several values in a frame the last one counts.</summary>
public sealed class AnimatorBinding : BindingBase
{
    Animator? _animator;
    object? _pending;

    public override IReadOnlyList<Type> ExpectedTypes { get; } =
        [typeof(AnimatorBindingData<int>), typeof(AnimatorBindingData<bool>), typeof(AnimatorBindingData<float>)];

    public override void Bind() => _pending = GetValueFromDataContext();

    protected override void OnWake() => _animator = this.GetRequired<Animator>();

    protected override void OnUpdate()
    {
        switch (_pending)
        {
            case null: return;
            case AnimatorBindingData<bool> data: _animator!.SetBool(data.AnimationName, data.Value); break;
            case AnimatorBindingData<int> data: _animator!.SetInt(data.AnimationName, data.Value); break;
            case AnimatorBindingData<float> data: _animator!.SetFloat(data.AnimationName, data.Value); break;
        }
        _pending = null;
    }
}

/// <summary>What a view model gives an <see cref="AnimatorBinding"/>: a parameter and its value.</summary>
public sealed record AnimatorBindingData<T>(string AnimationName, T Value);
