namespace Corvel.UI;

using Corvel.Engine;
using Orlend.Sdk.Globalization;
using Orlend.Sdk.Ioc;
using Orlend.Sdk.Pipeline;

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
    Text? textField;
    long referenceTime;
    TimerFormatter shown;
    bool bound;

    [Inject] ICommandPipeline? pipeline = null;
    [Inject] ILocalizationProvider? localization = null;

    public TimerBindingType BindingType { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(long)];

    public override void Bind()
    {
        textField ??= this.GetRequired<Text>();
        referenceTime = GetValueFromDataContext<long>();
        bound = true;
        Show(GetTimerFormatter());
    }

    public TimerFormatter GetTimerFormatter()
    {
        var left = referenceTime - pipeline!.Time;
        return new(TimeSpan.FromMilliseconds(BindingType == TimerBindingType.CountDown ? left : -left), localization!);
    }

    public bool ShouldUpdateText(out TimerFormatter newFormatter)
    {
        newFormatter = GetTimerFormatter();
        return !newFormatter.Equals(shown);
    }

    protected override void OnUpdate()
    {
        if (bound && ShouldUpdateText(out var next)) Show(next);
    }

    void Show(TimerFormatter next)
    {
        shown = next;
        textField!.Value = next.ToString();
    }
}
