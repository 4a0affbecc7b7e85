namespace Corvel.UI;

/// <summary>Sets a trigger of the animator beside it again and again, never quite in time: whoever stands still moves now and then.</summary>
public sealed class RandomDelayedAnimatorTrigger : Component
{
    Animator? _animator;
    float _timer;
    float _currentDelay;

    public string TriggerName { get; set; } = "";

    /// <summary>Seconds.</summary>
    public float MinDelay { get; set; }

    /// <summary>Seconds.</summary>
    public float MaxDelay { get; set; }

    public void ResetDelay() => (_currentDelay, _timer) = (Chance.Range(MinDelay, MaxDelay), 0);

    protected override void OnWake() => _animator = this.GetRequired<Animator>();

    protected override void OnStart() => ResetDelay();

    protected override void OnUpdate()
    {
        _timer += Time.Delta;
        if (_timer <= _currentDelay) return;
        _animator!.SetTrigger(TriggerName);
        ResetDelay();
    }
}
