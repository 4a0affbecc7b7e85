namespace Corvel.UI;

/// <summary>Writes a span of time in its largest units. Two are equal when a clock would show the same second.</summary>
public readonly struct TimerFormatter : IEquatable<TimerFormatter>
{
    public const string DaysAndHoursLocalizationKey = "Generic.Timer.Days";
    public const string HoursAndMinutesLocalizationKey = "Generic.Timer.Hours";
    public const string MinutesAndSecondsLocalizationKey = "Generic.Timer.Minutes";
    public const string SecondsLocalizationKey = "Generic.Timer.Seconds";

    readonly TimeSpan _timeSpan;
    readonly ILocalizationProvider _localization;

    /// <param name="timeSpan">What is below zero counts as nothing left.</param>
    public TimerFormatter(TimeSpan timeSpan, ILocalizationProvider localization) =>
        (_timeSpan, _localization) = (timeSpan < TimeSpan.Zero ? TimeSpan.Zero : timeSpan, localization);

    public static string GetFormattedText(TimeSpan timeSpan, ILocalizationProvider localization) => new TimerFormatter(timeSpan, localization).ToString();

    /// <summary>Texts choose from days, hours, minutes, seconds and milliseconds: {0} to {4} as on a clock, {5} to {9} in all.</summary>
    public override string ToString()
    {
        var key = _timeSpan switch
        {
            { Days: >= 1 } => DaysAndHoursLocalizationKey,
            { Hours: >= 1 } => HoursAndMinutesLocalizationKey,
            { Minutes: >= 1 } => MinutesAndSecondsLocalizationKey,
            _ => SecondsLocalizationKey,
        };
        return _localization.Get(key,
            _timeSpan.Days, _timeSpan.Hours, _timeSpan.Minutes, _timeSpan.Seconds, _timeSpan.Milliseconds,
            _timeSpan.TotalDays, _timeSpan.TotalHours, _timeSpan.TotalMinutes, _timeSpan.TotalSeconds, _timeSpan.TotalMilliseconds);
    }

    public bool Equals(TimerFormatter other) => WholeSeconds == other.WholeSeconds;

    public override bool Equals(object? obj) => obj is TimerFormatter other && Equals(other);

    public override int GetHashCode() => WholeSeconds.GetHashCode();

    long WholeSeconds => _timeSpan.Ticks / TimeSpan.TicksPerSecond;
}
