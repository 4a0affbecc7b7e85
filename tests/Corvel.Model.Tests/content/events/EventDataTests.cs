/*
 * Checks the event hub list and the rules of event quests against one small document shared by the
 * tests. The list puts hub banners first, then token events, then quests, and keeps document order
 * within each kind. Ids may repeat across kinds, as Harvest does, so position tells the two
 * entries apart.
 */
namespace Corvel.Model.Tests.Content;

public sealed class EventDataTests
{
    /// <summary>
    /// The blank AvailabilityRule counts as no restriction, since the Harvest token event is listed
    /// at each tested time.
    /// </summary>
    readonly EventDataProvider events = new(ContentReader.Read<EventDataContainer>("""
        {'EventQuestsDefinition': [
            {'Id': 'Harvest', 'TaskPools': 'A,,B,', 'StartDate': 1000, 'RecurringType': 'Weekly', 'Reward': 'Currency{Coins(5)}'},
            {'Id': 'Over', 'TaskPools': 'A', 'EndDate': 2000}],
         'TokenEventDefinition': [{'Id': 'Harvest', 'AvailabilityRule': ' '}, {'Id': 'Fair', 'EndDate': 9000}],
         'EventHubDefinition': [{'Id': 'Dance', 'StartDate': 1000}]}
        """));

    /// <summary>
    /// Dance waits for its start at 1000, but the Harvest quest with the same start is already
    /// listed at 500. Over leaves the list at 2000, exactly its EndDate.
    /// </summary>
    [Theory]
    [InlineData(500, "Harvest Fair Harvest Over")] // without an end, quests do not wait for their start
    [InlineData(1001, "Dance Harvest Fair Harvest Over")]
    [InlineData(2000, "Dance Harvest Fair Harvest")]
    public void TheHubListsWhatIsOnBannersFirst(long time, string expected) => Assert.Equal(
        expected, string.Join(' ', events.GetAvailableEventHubItems(new FakeAvailability(), time).Select(item => item.Id)));

    [Fact]
    public void QuestsKnowTheirPoolsClockAndReward()
    {
        var harvest = events.GetEventQuestWithId("Harvest");

        // Empty entries in 'A,,B,' are dropped.
        Assert.Equal(["A", "B"], harvest.TaskPoolIds);
        Assert.Equal("Generic.Label.Timer.Reset", harvest.TimerTextLocalizationId);
        Assert.True(harvest is { HasTimer: true, HasFinalReward: true });
        Assert.False(events.GetEventQuestWithId("Over") is { HasFinalReward: true });
        // At the exact end time HasExpired is still false, although the hub no longer lists the
        // quest.
        Assert.False(events.GetEventQuestWithId("Over").HasExpired(2000));
        Assert.Throws<ArgumentNullException>(() => events.GetEventQuestWithId(""));
    }

    /// <summary>
    /// Each row spoils one value. ThrowsAny is needed because the checks may throw types derived
    /// from ArgumentException.
    /// </summary>
    [Theory]
    [InlineData("", "P", 1, "EventQuestsDefinition Id")]
    [InlineData("Q", "", 1, "EventQuestsDefinition _taskPools")]
    [InlineData("Q", "P", 0, "CustomRecurringCycleInDays 0 is not positive.")]
    public void FaultyQuestsAreRefused(string id, string pools, int days, string fault)
    {
        var quests = new EventQuestsDefinition
        {
            Id = id, TaskPoolText = pools, RecurringType = ProductRecurringType.Custom, CustomRecurringCycleInDays = days,
        };
        Assert.Contains(fault, Assert.ThrowsAny<ArgumentException>(quests.ThrowIfInvalid).Message);
    }
}
