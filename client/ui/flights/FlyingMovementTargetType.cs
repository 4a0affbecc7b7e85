/*
 * Lists the landing places; FlyingMovementTarget.Item and reward ids are parsed against these
 * names.
 */
namespace Corvel.UI;

/// <summary>Where rewards fly to.</summary>
public enum FlyingMovementTargetType
{
    Coins = 0,
    Xp = 1,
    Dust = 2,
    Diamonds = 3,
    Inventory = 4,
    DailyTaskPoints = 5,
    Roster = 6,
    WeeklyTaskPoints = 7,
    EventToken = 8,
}
