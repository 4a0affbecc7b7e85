namespace Corvel.UI;

using System.Globalization;
using Brox.Sdk;
using Corvel.Engine;
using Orlend.Sdk.Ioc;

/// <summary>Counts towards each new number: quickly at first, and ever slower.</summary>
public class AnimatedTextFieldBinding : BindingBase
{
    /// <summary>Seconds before the counting begins.</summary>
    const float Delay = .1f;

    /// <summary>A pause that nobody ends is over after so many seconds.</summary>
    const float MaxPauseTimeOut = 30;

    Text? text;
    long shown, target;

    // Doubles hold every amount that a player can own to the last digit.
    double running, start;
    float sinceChange, counted;
    bool hasValue, isCounting = true;

    [Inject(optional: true)] ILoggingService logger = EngineLoggingService.Instance;

    /// <summary>Seconds for each change.</summary>
    public float AnimationDuration { get; set; } = .8f;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(long)];

    public override void Bind()
    {
        text ??= this.GetRequired<Text>();
        var value = GetValueFromDataContext<long>();
        if (!hasValue)
        {
            hasValue = true;
            (shown, target, running) = (value, value, value);
            DisplayValue(value, text);
        }
        else if (HasValueChanged(value, target))
        {
            (target, start) = (value, running);
            (sinceChange, counted) = (0, 0);
        }
    }

    /// <summary>Holds the number while something is still on its way to it.</summary>
    public void PauseAnimate() => isCounting = false;

    public void ContinueAnimate() => isCounting = true;

    protected virtual void DisplayValue(long value, Text text) => text.Value = value.ToString(CultureInfo.InvariantCulture);

    /// <summary>What is on the screen no longer shows the target.</summary>
    protected virtual bool HasValueChanged(long value, long targetValue) => value != targetValue;

    protected override void OnUpdate()
    {
        if (!hasValue) return;
        sinceChange += Time.Delta;
        if (!HasValueChanged(shown, target) || sinceChange <= Delay) return;
        if (isCounting) Count();
        else if (sinceChange > MaxPauseTimeOut)
        {
            logger.Error(() => $"{GetType().Name} at {this.GetFullPathInHierarchy()} was paused for {sinceChange} seconds and goes on");
            isCounting = true;
        }
    }

    void Count()
    {
        counted += Time.Delta;
        var part = AnimationDuration > 0 ? Math.Clamp(counted / AnimationDuration, 0, 1) : 1;
        running = part < 1 ? start + (target - start) * Math.Sin(part * Math.PI / 2) : target;
        shown = part < 1 ? (long)Math.Round(running) : target;
        DisplayValue(shown, text!);
    }
}
