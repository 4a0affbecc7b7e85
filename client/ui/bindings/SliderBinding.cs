namespace Corvel.UI;

/// <summary>Moves a slider to a number, at once or little by little.</summary>
public sealed class SliderBinding : BindingBase
{
    Slider? _slider;
    float _targetValue, _currentValue;
    ValueTween<float>? _moving;
    Action<float>? _onComplete;
    bool _instantAnimation = true;

    [Inject(optional: true)] ILoggingService _log = EngineLoggingService.Instance;

    /// <summary>Moves little by little, except for the first value.</summary>
    public bool IsAnimated { get; set; }

    /// <summary>In seconds.</summary>
    public float AnimationDuration { get; set; } = .5f;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(float)];

    public override void Bind()
    {
        _slider ??= this.GetRequired<Slider>();
        EnsureDataContext();
        try
        {
            _targetValue = GetValueFromDataContext<float>();
        }
        catch (InvalidOperationException exception)
        {
            _log.Warn(() => $"SliderBinding in {this.GetFullPathInHierarchy()} is unable to bind received value: {exception.Message}");
        }
        if (!IsAnimated || _instantAnimation) Jump();
        else if (_moving is null) Move();
        else _moving.Aim(_currentValue, _targetValue);
    }

    public void StopAnimation() => _moving?.Kill();

    /// <summary>Shows the next value at once.</summary>
    public void SetInstantAnimation() => _instantAnimation = true;

    /// <summary>Hears the value that an animation has reached.</summary>
    public void SetOnCompleteAction(Action<float>? action) => _onComplete = action;

    protected override void OnDisabled() => StopAnimation();

    void Jump()
    {
        _instantAnimation = false;
        StopAnimation();
        Show(_targetValue);
    }

    void Move()
    {
        _moving = Tweens.Value(() => _currentValue, Show, _targetValue, AnimationDuration);
        _moving.Ease = Ease.OutCubic;
        _moving.Target = this;
        _moving.OnComplete = () => _onComplete?.Invoke(_targetValue);
        _moving.OnKill = () => _moving = null;
    }

    void Show(float value)
    {
        _currentValue = value;
        _slider!.Value = value;
    }
}
