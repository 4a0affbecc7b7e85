/*
 * Converts by multiplying or dividing, mostly with the constants of UnitUtility.
 */
namespace Corvel.Model;

/// <summary>Converts spans of time and sizes of files.</summary>
public static class UnitExtensions
{
    public static int SecToMs(this int seconds) => seconds * 1000;

    /// <summary>
    /// The cast cuts off the fraction: 1.5 ms becomes 1.
    /// </summary>
    public static int SecToMs(this float seconds) => (int)(seconds * 1000f);

    public static long HoursToMilliseconds(this FixedPoint hours) => (long)(hours * UnitUtility.HourMs);

    /// <summary>
    /// Whole hours only: 5,400,000 ms, an hour and a half, gives 1.
    /// </summary>
    public static long MillisecondsToHours(this long milliseconds) => milliseconds / UnitUtility.HourMs;

    /// <summary>
    /// MinuteMs is long, so the int is widened before multiplying.
    /// </summary>
    public static long MinutesToMilliseconds(this int minutes) => minutes * UnitUtility.MinuteMs;

    public static long MinutesToMilliseconds(this long minutes) => minutes * UnitUtility.MinuteMs;

    public static long MillisecondsToMinutes(this long milliseconds) => milliseconds / UnitUtility.MinuteMs;

    /// <summary>
    /// Divides by 1,048,576, as double to keep the fraction: 1,572,864 bytes give 1.5.
    /// </summary>
    public static double BytesToMegaBytes(this long bytes) => bytes / (double)(1 << 20);
}
