namespace Corvel.UI;

using System.Globalization;

/// <summary>Counts towards each new number: quickly at first, and ever slower.</summary>
public class AnimatedTextFieldBinding : BindingBase
{
    /// <summary>Seconds before the counting begins.</summary>
    const float Delay = .1f;

    /// <summary>A pause that nobody ends is over after so many seconds.</summary>
    const float MaxPauseTimeOut = 30;

    Text? _text;
    long _shown, _target;

    // Doubles hold every amount that a player can own to the last digit.
    double _running, _start;
    float _sinceChange, _counted;
    bool _hasValue, _isCounting = true;

    [Inject(optional: true)] ILoggingService _logger = EngineLoggingService.Instance;

    /// <summary>Seconds for each change.</summary>
    public float AnimationDuration { get; set; } = .8f;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(long)];

    public override void Bind()
    {
        _text ??= this.GetRequired<Text>();
        var value = GetValueFromDataContext<long>();
        if (!_hasValue)
        {
            _hasValue = true;
            (_shown, _target, _running, _start) = (value, value, value, value);
            DisplayValue(value, _text);
        }
        else if (HasValueChanged(value, _target))
        {
            (_target, _start) = (value, _running);
            (_sinceChange, _counted) = (0, 0);
        }
    }

    /// <summary>Holds the number while something is still on its way to it.</summary>
    public void PauseAnimate() => _isCounting = false;

    public void ContinueAnimate() => _isCounting = true;

    protected virtual void DisplayValue(long value, Text text) => text.Value = value.ToString(CultureInfo.InvariantCulture);

    /// <summary>What is on the screen no longer shows the target.</summary>
    protected virtual bool HasValueChanged(long value, long targetValue) => value != targetValue;

    /// <summary>What has changed while nobody saw the number is not counted any more.</summary>
    protected override void OnDisabled() => _hasValue = false;

    /// <summary>For a number that was kept back while the player saw the old one again: it counts on from there.</summary>
    public void CountFromShown() => _hasValue = _text is not null;

    protected override void OnUpdate()
    {
        if (!_hasValue) return;
        _sinceChange += Time.Delta;
        if (!HasValueChanged(_shown, _target) || _sinceChange <= Delay) return;
        if (_isCounting) Count();
        else if (_sinceChange > MaxPauseTimeOut)
        {
            _logger.Error(() => $"{GetType().Name} at {this.GetFullPathInHierarchy()} was paused for {_sinceChange} seconds and goes on");
            _isCounting = true;
        }
    }

    void Count()
    {
        _counted += Time.Delta;
        var part = AnimationDuration > 0 ? Math.Clamp(_counted / AnimationDuration, 0, 1) : 1;
        _running = part < 1 ? _start + (_target - _start) * Math.Sin(part * Math.PI / 2) : _target;
        _shown = part < 1 ? (long)Math.Round(_running) : _target;
        DisplayValue(_shown, _text!);
    }
}
