/*
 * Works out reset moments from the current time in Unix milliseconds. Daily, weekly and monthly
 * resets add a configured offset to the start of the period and move on by one period once that
 * moment has passed. Custom and iterated resets count equal steps from a start moment through
 * NextStep. Two further methods choose the calculation by task type or product type. The class
 * keeps no state, so results depend only on the arguments and the configuration.
 */
namespace Corvel.Model;

using System.Globalization;

/// <summary>
/// When days, weeks and months begin for players. All moments are UTC; the configuration says how long after midnight,
/// Monday or the first of the month. The moment of a reset itself still belongs to the time before.
/// </summary>
public static class ResetCycleDateTimeHelper
{
    public const string DailyResetCycleOffsetConfigId = "DailyResetCycleOffsetFromBeginningOfDayUTC";
    public const string WeeklyResetCycleOffsetConfigId = "WeeklyResetCycleOffsetFromBeginningOfWeekUTC";
    /// <summary>
    /// The key says week, but the offset is added to the first of the month. The text has to match
    /// the key in the configuration.
    /// </summary>
    public const string MonthlyResetCycleOffsetConfigId = "MonthlyResetCycleOffsetFromBeginningOfWeekUTC";
    public const string DaysTimeLeftFormat = "Refreshes in {0} days {1} hours";
    public const string NoDaysTimeLeftFormat = "Refreshes in {0}";
    public const DayOfWeek WeeklyResetDay = DayOfWeek.Monday;
    public const int MonthlyResetDay = 1;
    public const long EightHoursAsMs = 8 * UnitUtility.HourMs;

    public static DateTime GetNextDailyResetCycleDateTime(IConfigProvider configProvider, long unixMsTimeNow)
    {
        var now = unixMsTimeNow.FromUnixTimeMilliseconds();
        var reset = now.Date + ReadOffset(configProvider, DailyResetCycleOffsetConfigId);
        // With an offset of 5 hours, 04:00 and exactly 05:00 both give 05:00 today, while 05:01
        // gives 05:00 tomorrow.
        return now > reset ? reset.AddDays(1) : reset;
    }

    /// <summary>
    /// At the very moment of a reset this gives the one a day earlier, because that moment still
    /// counts as the next reset.
    /// </summary>
    public static DateTime GetLastDailyResetCycleDateTime(IConfigProvider configProvider, long unixMsTimeNow) =>
        GetNextDailyResetCycleDateTime(configProvider, unixMsTimeNow).AddDays(-1);

    /// <summary>The next of three resets a day; never the present moment.</summary>
    public static long GetNextDailyTriResetCycleDateTime(IConfigProvider configProvider, long unixMsTimeNow)
    {
        var reset = GetLastDailyResetCycleDateTime(configProvider, unixMsTimeNow).ToUnixTimeMilliseconds();
        // Equality also moves on, so the result lies after now. With a daily reset at 05:00, the
        // call at 14:00 steps from 05:00 over 13:00 to 21:00. At exactly 05:00 it starts from
        // yesterday's reset and ends at 13:00 today.
        while (reset <= unixMsTimeNow)
            reset += EightHoursAsMs;
        return reset;
    }

    public static DateTime GetNextWeeklyResetCycleDateTime(IConfigProvider configProvider, long unixMsTimeNow)
    {
        var now = unixMsTimeNow.FromUnixTimeMilliseconds();
        // With an offset of 5 hours, Monday 04:00 gives 05:00 the same day, and Tuesday gives
        // 05:00 on the next Monday.
        var reset = now.StartOfWeek(WeeklyResetDay) + ReadOffset(configProvider, WeeklyResetCycleOffsetConfigId);
        return now > reset ? reset.AddDays(7) : reset;
    }

    public static DateTime GetNextMonthlyResetCycleDateTime(IConfigProvider configProvider, long unixMsTimeNow)
    {
        var now = unixMsTimeNow.FromUnixTimeMilliseconds();
        var reset = now.StartOfMonth(MonthlyResetDay) + ReadOffset(configProvider, MonthlyResetCycleOffsetConfigId);
        // The step is a calendar month, not a fixed number of days: with an offset of 5 hours, 1
        // January 06:00 gives 1 February 05:00.
        return now > reset ? reset.AddMonths(1) : reset;
    }

    /// <summary>The next in a row of resets that lie the same number of days apart, beginning with the epoch.</summary>
    public static DateTime GetNextCustomResetCycleDateTime(
        long unixMsTimeNow, int customResetCycleDaysOffset, long customResetCycleEpoch)
    {
        var step = UnitUtility.DaysMs(customResetCycleDaysOffset);
        return NextStep(customResetCycleEpoch, unixMsTimeNow, step, nameof(customResetCycleDaysOffset))
            .FromUnixTimeMilliseconds();
    }

    /// <summary>The next in a row of resets that begins anew every day, so long after midnight.</summary>
    public static long GetNextDailyIteratedResetCycleDateTime(long unixMsTimeNow, long offsetMs, long resetTimeGapsMs)
    {
        // The row starts from today's midnight in UTC. With an offset of 2 hours and gaps of 6
        // hours, 09:00 gives 14:00, and 21:00 gives 02:00 of the next day.
        var startOfDay = unixMsTimeNow.FromUnixTimeMilliseconds().Date.ToUnixTimeMilliseconds();
        return NextStep(startOfDay + offsetMs, unixMsTimeNow, resetTimeGapsMs, nameof(resetTimeGapsMs));
    }

    public static DateTime GetTaskResetCycleDateTime(
        CyclicTaskType taskType, IConfigProvider configProvider, long unixMsTimeNow) => taskType switch
    {
        CyclicTaskType.Daily => GetNextDailyResetCycleDateTime(configProvider, unixMsTimeNow),
        CyclicTaskType.Weekly => GetNextWeeklyResetCycleDateTime(configProvider, unixMsTimeNow),
        _ => throw new NotImplementedException($"Type {taskType} has not been implemented yet."),
    };

    /// <summary>
    /// The last two arguments matter only for the custom type. A recurring type without an arm here
    /// throws.
    /// </summary>
    public static DateTime GetShopProductResetCycleDateTime(
        ProductRecurringType recurringType,
        IConfigProvider configProvider,
        long unixMsTimeNow,
        int customResetCycleDaysOffset,
        long customResetCycleEpoch) => recurringType switch
    {
        ProductRecurringType.Daily => GetNextDailyResetCycleDateTime(configProvider, unixMsTimeNow),
        ProductRecurringType.Weekly => GetNextWeeklyResetCycleDateTime(configProvider, unixMsTimeNow),
        ProductRecurringType.Monthly => GetNextMonthlyResetCycleDateTime(configProvider, unixMsTimeNow),
        ProductRecurringType.Custom =>
            GetNextCustomResetCycleDateTime(unixMsTimeNow, customResetCycleDaysOffset, customResetCycleEpoch),
        _ => throw new NotImplementedException($"Type {recurringType} has not been implemented yet."),
    };

    /// <summary>
    /// Sunday is 0 in DayOfWeek, so the added 7 keeps the remainder from going negative. For a week
    /// from Monday, Sunday gives (0 - 1 + 7) % 7 = 6 days back and Monday gives 0.
    /// </summary>
    public static DateTime StartOfWeek(this DateTime dt, DayOfWeek startOfWeek) =>
        dt.Date.AddDays(-((dt.DayOfWeek - startOfWeek + 7) % 7));

    public static DateTime StartOfMonth(this DateTime date, int startOfMonth) =>
        new(date.Year, date.Month, startOfMonth, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Expects a target that is not before now. From one full day on, minutes are dropped: 1 day, 3
    /// hours and 50 minutes reads "Refreshes in 1 days 3 hours".
    /// </summary>
    public static string FormatTimeLeft(DateTime now, DateTime target)
    {
        var left = target - now;
        return left.Days < 1
            ? string.Format(CultureInfo.InvariantCulture, NoDaysTimeLeftFormat, left.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture))
            : string.Format(CultureInfo.InvariantCulture, DaysTimeLeftFormat, left.Days, left.Hours);
    }

    /// <summary>
    /// The invariant culture makes the text read alike on every device. Text that is not a time
    /// span makes Parse throw.
    /// </summary>
    static TimeSpan ReadOffset(IConfigProvider configProvider, string key) =>
        TimeSpan.Parse(configProvider.GetConfig<string>(key), CultureInfo.InvariantCulture);

    /// <summary>The first moment from the start on, in steps of that length, that does not lie before now.</summary>
    static long NextStep(long start, long now, long step, string stepName)
    {
        // A start still ahead is itself the next reset. The step is checked only after this, so a
        // zero or negative step throws only when the start has passed.
        if (start >= now) return start;
        step.ThrowIfNotPositive(stepName);
        // Adding step - 1 before the integer division rounds up to whole steps. With start 0 and
        // step 10, now 21 gives 30 / 10 * 10 = 30, and now 20 gives 29 / 10 * 10 = 20, the present
        // moment.
        return start + (now - start + step - 1) / step * step;
    }
}
