namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

/// <summary>The player's last logins, in a ring that forgets the oldest.</summary>
public sealed class DailyLoginEventModel : Model, IDailyLoginEventModel
{
    const int HistoryLength = 30;
    const int NoLogin = -1;

    [JsonProperty]
    DateTime[] _dailyLoginHistory = new DateTime[HistoryLength];

    // Slot 0 is an index like any other: left out of the file, it would come back as "no login".
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Include)]
    int _lastDateIndex = NoLogin;

    public DateTime NextDailyLoginEvent { get; set; }

    /// <summary>Brings back a moment that a clock running ahead once set: nobody would log in for years.</summary>
    public void ForgetFutureClock(IConfigProvider configProvider, long time)
    {
        var latest = ResetCycleDateTimeHelper.GetNextDailyResetCycleDateTime(configProvider, time + 1);
        if (NextDailyLoginEvent > latest) NextDailyLoginEvent = latest;
    }

    public void AddLoginDateToHistory(DateTime date)
    {
        _lastDateIndex = (_lastDateIndex + 1) % _dailyLoginHistory.Length;
        _dailyLoginHistory[_lastDateIndex] = date;
    }

    public int GetConsecutiveDaysLoggedInFromDate(DateTime startingTime)
    {
        if (_lastDateIndex < 0) return 0;
        var days = 0;
        var newer = default(DateTime);
        for (var i = 0; i < _dailyLoginHistory.Length; i++)
        {
            var date = _dailyLoginHistory[(_lastDateIndex - i + _dailyLoginHistory.Length) % _dailyLoginHistory.Length];
            if (date == default || date < startingTime.Date) break;
            if (newer != default && newer - date > TimeSpan.FromDays(1)) break;
            if (date != newer) days++;
            newer = date;
        }
        return days;
    }

    public void ResetLoginHistory()
    {
        _dailyLoginHistory = new DateTime[HistoryLength];
        _lastDateIndex = NoLogin;
    }

    /// <summary>Makes the history of a player who came every day up to that date.</summary>
    public void SetRegularityInDays(int days, DateTime startDate)
    {
        ResetLoginHistory();
        for (var daysAgo = System.Math.Min(days, HistoryLength) - 1; daysAgo >= 0; daysAgo--)
            AddLoginDateToHistory(startDate.AddDays(-daysAgo));
    }
}
