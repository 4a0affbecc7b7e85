namespace Corvel.UI;

/// <summary>Plays an animation when the view model asks for it, and tells it of the end. In between the animator rests.</summary>
public sealed class AnimationTriggerBinding : BindingBase
{
    Animator? _animator;
    AnimationTriggerBindingData? _current;
    bool _isWaiting;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(AnimationTriggerBindingData)];

    public override void Bind()
    {
        _animator ??= PrepareAnimator();
        _current = GetValueFromDataContext<AnimationTriggerBindingData>();
        if (_current is null) _animator.Rebind();
        else if (Owner.ActiveInTree) Fire();
        else _isWaiting = true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!_isWaiting) return;
        _isWaiting = false;
        Fire();
    }

    Animator PrepareAnimator()
    {
        var found = Owner.InChildren<Animator>(includeInactive: true)
            ?? throw new InvalidOperationException($"AnimationTriggerBinding needs an Animator at or below {this.GetFullPathInHierarchy()}");
        foreach (var clip in found.Controller?.AllClips ?? [])
            clip.AddEvent(new() { Time = clip.Length, Method = nameof(AnimationEnd.AnimationComplete) });
        found.Owner.GetOrAdd<AnimationEnd>().Reached += OnAnimationComplete;
        found.Enabled = false;
        return found;
    }

    void Fire()
    {
        if (string.IsNullOrEmpty(_current?.AnimationTrigger)) return;
        _animator!.Enabled = true;
        _animator.SetTrigger(_current.AnimationTrigger);
    }

    /// <summary>The animator rests first: whoever hears of the end may ask for the next animation.</summary>
    void OnAnimationComplete()
    {
        _animator!.Enabled = false;
        _current?.OnAnimationComplete?.Invoke();
    }
}

/// <summary>What a view model gives an <see cref="AnimationTriggerBinding"/>.</summary>
public sealed record AnimationTriggerBindingData(string? AnimationTrigger, Action? OnAnimationComplete);

/// <summary>Stands beside an animator and hears the end of its clips.</summary>
public sealed class AnimationEnd : Component
{
    public event Action? Reached;

    public void AnimationComplete() => Reached?.Invoke();
}
