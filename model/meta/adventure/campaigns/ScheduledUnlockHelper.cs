/*
 * Compares a time with a scheduled unlock's date; the bound is inclusive, so 1000 against 1000
 * counts as reached.
 */
namespace Corvel.Model.Adventure.ContentDefinitions;

public static class ScheduledUnlockHelper
{
    /// <param name="currentTime">In Unix milliseconds.</param>
    public static bool IsUnlockTimeReached(this AdventureScheduledUnlockDefinition scheduledUnlockDefinition, long currentTime) =>
        currentTime >= scheduledUnlockDefinition.UnlockDate;
}
