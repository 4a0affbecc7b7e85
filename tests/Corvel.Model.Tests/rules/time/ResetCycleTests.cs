/*
 * Checks when daily, weekly, monthly, three times daily and custom cycles start over, and how the
 * time left is worded. Config builds a provider that holds one offset, and Moment reads dates as
 * UTC. The helper is given the present time as an argument, so the tests need no clock of their
 * own.
 */
namespace Corvel.Model.Tests.Rules;

using System.Globalization;

public sealed class ResetCycleTests
{
    const string Thursday = "2024-02-29 ";

    /// <summary>
    /// 1709179200000 is 2024-02-29 04:00 UTC. A reset that falls on now counts as the next one; a
    /// millisecond later it is a day on. Weeks begin on Monday: from that Thursday, an offset of
    /// 1.06:00:00 leads to Tuesday 5 March, 06:00.
    /// </summary>
    [Theory]
    [InlineData(CyclicTaskType.Daily, "04:00:00", 1709179199999, 1709179200000)]
    [InlineData(CyclicTaskType.Daily, "04:00:00", 1709179200000, 1709179200000)]
    [InlineData(CyclicTaskType.Daily, "04:00:00", 1709179200001, 1709179200000 + 86400000)]
    [InlineData(CyclicTaskType.Weekly, "1.06:00:00", 1709179199999, 1709618400000)]
    [InlineData(CyclicTaskType.Weekly, "00:00:00", 1709510400000, 1709510400000)]
    public void TasksStartOverAfterTheNextReset(CyclicTaskType type, string offset, long now, long reset) => Assert.Equal(
        reset,
        ResetCycleDateTimeHelper.GetTaskResetCycleDateTime(type, Config(offset), now).ToUnixTimeMilliseconds());

    /// <summary>
    /// Offsets count from the first of the month, so 2.00:00:00 is the 3rd. An offset of 30 days
    /// does not fit February 2023 and ends on its last day, the 28th, instead of running into
    /// March.
    /// </summary>
    [Theory]
    [InlineData("2.00:00:00", "2024-02-02 23:00", "2024-02-03 00:00")]
    [InlineData("2.00:00:00", "2024-02-03 00:01", "2024-03-03 00:00")]
    [InlineData("30.00:00:00", "2023-01-31 01:00", "2023-02-28 00:00")]
    public void MonthsCanBeShort(string offset, string now, string reset) => Assert.Equal(
        Moment(reset),
        ResetCycleDateTimeHelper.GetNextMonthlyResetCycleDateTime(Config(offset), Moment(now).ToUnixTimeMilliseconds()));

    /// <summary>
    /// With an offset of 04:00 the resets lie eight hours apart. Unlike with daily tasks, one that
    /// falls on now is passed over: at 04:00 the answer is 12:00.
    /// </summary>
    [Theory]
    [InlineData("04:00", "12:00")]
    [InlineData("11:59", "12:00")]
    [InlineData("03:59", "04:00")]
    public void ThreeTimesADayNeverMeansNow(string now, string reset) => Assert.Equal(
        Moment(Thursday + reset).ToUnixTimeMilliseconds(),
        ResetCycleDateTimeHelper.GetNextDailyTriResetCycleDateTime(
            Config("04:00:00"), Moment(Thursday + now).ToUnixTimeMilliseconds()));

    /// <summary>
    /// The first day lies at now + epoch. A cycle of 7 days that began 1 ms ago ends in 7 days less
    /// 1 ms. A first day still ahead is itself the answer, even with a length of 0.
    /// </summary>
    [Theory]
    [InlineData(0, 7, 0)]
    [InlineData(-1, 7, 7 * 86400000 - 1)]
    [InlineData(-7 * 86400000, 7, 0)]
    [InlineData(5, 0, 5)]
    public void CustomCyclesCountFromTheirFirstDay(long epoch, int days, long reset)
    {
        var now = Moment(Thursday + "00:00").ToUnixTimeMilliseconds();
        var next = ResetCycleDateTimeHelper.GetNextCustomResetCycleDateTime(now, days, now + epoch);
        Assert.Equal(now + reset, next.ToUnixTimeMilliseconds());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-3)]
    public void ACycleWithoutLengthIsRefused(int days)
    {
        Assert.Throws<ArgumentException>(() => ResetCycleDateTimeHelper.GetNextCustomResetCycleDateTime(1000, days, 1));
        Assert.Throws<ArgumentException>(() => ResetCycleDateTimeHelper.GetNextDailyIteratedResetCycleDateTime(1000, 0, days));
    }

    [Theory]
    [InlineData("1.05:30:00", "Refreshes in 1 days 5 hours")]
    [InlineData("23:04:05", "Refreshes in 23:04:05")]
    [InlineData("-01:02:03", "Refreshes in 01:02:03")]
    public void PlayersReadHowLongItTakes(string span, string text)
    {
        var now = Moment(Thursday + "10:00");
        Assert.Equal(text, ResetCycleDateTimeHelper.FormatTimeLeft(now, now + TimeSpan.Parse(span, CultureInfo.InvariantCulture)));
    }

    /// <summary>
    /// AssumeUniversal alone would convert the result to local time; AdjustToUniversal keeps it in
    /// UTC.
    /// </summary>
    static DateTime Moment(string text) => DateTime.Parse(
        text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    static ConfigProvider Config(string offset) => new(ContentReader.Read<ConfigContainer>($$"""
        {'ConfigDefinition': [
            {'Id': 'DailyResetCycleOffsetFromBeginningOfDayUTC', 'StringValue': '{{offset}}'},
            {'Id': 'WeeklyResetCycleOffsetFromBeginningOfWeekUTC', 'StringValue': '{{offset}}'},
            {'Id': 'MonthlyResetCycleOffsetFromBeginningOfWeekUTC', 'StringValue': '{{offset}}'}]}
        """));
}
