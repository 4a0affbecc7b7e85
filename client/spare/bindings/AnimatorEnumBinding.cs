namespace Corvel.UI;

using System.Collections;

/// <summary>Switches one of several parameters of the animator beside it on, and the others off.</summary>
public sealed class AnimatorEnumBinding : BindingBase
{
    Animator? _animator;
    AnimatorEnumBindingData? _waiting;

    /// <summary>The parameters, one for each state.</summary>
    public List<string> ExpectedValues { get; set; } = [];

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(AnimatorEnumBindingData)];

    public override void Bind()
    {
        if (GetValueFromDataContext<AnimatorEnumBindingData>() is not { } data) return;
        if (Owner.ActiveInTree) Loop.StartRoutine(Owner, ChangeState(data));
        else _waiting = data;
    }

    protected override void OnWake() => _animator = this.GetRequired<Animator>();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_waiting is null) return;
        Loop.StartRoutine(Owner, ChangeState(_waiting));
        _waiting = null;
    }

    IEnumerator ChangeState(AnimatorEnumBindingData data)
    {
        yield return Wait.Seconds(data.TriggerDelay);
        foreach (var name in ExpectedValues) _animator!.SetBool(name, name == data.ConditionName);
        if (!string.IsNullOrEmpty(data.ConditionName) && !ExpectedValues.Contains(data.ConditionName))
            throw new InvalidOperationException($"Animator enum got a wrong value of {data.ConditionName} at {Owner.Name}");
    }
}

/// <summary>What a view model gives an <see cref="AnimatorEnumBinding"/>: the parameter to switch on, after so many seconds.</summary>
public sealed record AnimatorEnumBindingData(string? ConditionName, float TriggerDelay);
