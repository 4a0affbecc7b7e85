/*
 * Builds each span above the second from a smaller one, up to 604,800,000 for a week; the long
 * constants widen the int arguments before multiplying.
 */
namespace Corvel.Model;

/// <summary>Spans of time in milliseconds.</summary>
public static class UnitUtility
{
    public const long SecondMs = 1_000;
    public const long MinuteMs = 60 * SecondMs;
    public const long HourMs = 60 * MinuteMs;
    public const long DayMs = 24 * HourMs;
    public const long WeekMs = 7 * DayMs;

    public static long WeeksMs(int weeks) => weeks * WeekMs;

    public static long DaysMs(int days) => days * DayMs;

    public static long HoursMs(int hours) => hours * HourMs;
}
