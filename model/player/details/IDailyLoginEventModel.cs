namespace Corvel.Model;

/// <summary>On which days the player came.</summary>
public interface IDailyLoginEventModel : IModel
{
    DateTime NextDailyLoginEvent { get; set; }

    void AddLoginDateToHistory(DateTime date);

    /// <summary>How many days in a row, up to the newest, the player has come since the day of that time.</summary>
    int GetConsecutiveDaysLoggedInFromDate(DateTime startingTime);
}
