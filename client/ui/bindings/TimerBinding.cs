namespace Corvel.UI;

public enum TimerBindingType
{
    /// <summary>Shows how long it is until the time.</summary>
    CountDown = 0,

    /// <summary>Shows how long the time is past.</summary>
    CountUp = 1,
}

/// <summary>Writes the way to or from a point in time, in Unix milliseconds, and follows the service's clock.</summary>
public sealed class TimerBinding : BindingBase
{
    Text? _textField;
    long _referenceTime;
    TimerFormatter _shown;
    bool _bound;

    [Inject] ICommandPipeline? _pipeline = null;
    [Inject] ILocalizationProvider? _localization = null;

    public TimerBindingType BindingType { get; set; }

    /// <summary>The text around the time, such as "New in {0}"; none: the time alone.</summary>
    public string TextKey { get; set; } = "";

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(long)];

    public override void Bind()
    {
        _textField ??= this.GetRequired<Text>();
        _referenceTime = GetValueFromDataContext<long>();
        _bound = true;
        Show(GetTimerFormatter());
    }

    public TimerFormatter GetTimerFormatter()
    {
        var left = _referenceTime - _pipeline!.Time;
        return new(TimeSpan.FromMilliseconds(BindingType == TimerBindingType.CountDown ? left : -left), _localization!);
    }

    public bool ShouldUpdateText(out TimerFormatter newFormatter)
    {
        newFormatter = GetTimerFormatter();
        return !newFormatter.Equals(_shown);
    }

    protected override void OnUpdate()
    {
        if (_bound && ShouldUpdateText(out var next)) Show(next);
    }

    void Show(TimerFormatter next)
    {
        _shown = next;
        _textField!.Value = TextKey.Length == 0 ? next.ToString() : _localization!.Get(TextKey, next.ToString());
    }
}
