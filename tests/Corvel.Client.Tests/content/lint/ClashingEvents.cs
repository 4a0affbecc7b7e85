/*
 * Reports events that get in each other's way: hub items with the same id, quests whose pools are
 * too small or are shared with a quest that can run at the same time, and festivals whose games do
 * not end the set margin before them. The quests are read into a list once, as both the comparison
 * of pairs and the festivals need them.
 */
namespace Corvel.Client.Tests.Content;

using Corvel.Model.Ged.Events;

/// <summary>Do the events of the fair leave each other in peace?</summary>
sealed class ClashingEvents : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        // Chosen by interface and not by list, so that an id is compared across all kinds of hub
        // items.
        var hub = content.Records.Where(record => record.Read is IEventHubItem).ToList();
        // Each shared id gives one mistake, told at the last record and naming the first.
        foreach (var same in hub.GroupBy(record => record.Id).Where(same => same.Count() > 1))
            yield return same.Last().Mistake($"{same.First().List} in {same.First().File} has the same id", "Give it another: whoever has seen one has seen both");

        var quests = content["EventQuestsDefinition"].ToList();
        foreach (var (index, record) in quests.Index())
        {
            var quest = (EventQuestsDefinition)record.Read;
            var games = content.Game.GetGameData().GetAllEventTaskDefinitionsInPools(quest.TaskPools).Count;
            if (games < quest.TotalTasks)
                yield return record.Mistake($"it wants {quest.TotalTasks} tasks, and its pools hold {games}", "Write more, or ask for fewer");
            // Looking only at later quests meets each pair once: of three, the first is compared
            // with two and the second with one. The mistake is told at the earlier quest.
            foreach (var other in quests.Skip(index + 1).Select(other => (EventQuestsDefinition)other.Read))
                if (RunTogether(quest, other) && quest.TaskPools.Intersect(other.TaskPools).Any())
                    yield return record.Mistake($"it can run together with {other.Id}, which draws from the same pool", "The end of one silences both: give each a pool of its own");
        }

        foreach (var record in content["TokenEventDefinition"])
        {
            var festival = (TokenEventDefinition)record.Read;
            // A quest belongs to a festival if both start at the same moment. A festival without a
            // positive start and end is not compared.
            foreach (var game in quests.Select(other => (EventQuestsDefinition)other.Read))
                if (game.StartDate == festival.StartDate && festival is { StartDate: > 0, EndDate: > 0 } && game.EndDate != festival.EndDate - TokenEventViewModel.TokenEarnMargin)
                    yield return record.Mistake($"its games {game.Id} do not end two days before it", "So its screen promises: change one of the two EndDates");
        }
    }

    /// <summary>
    /// An EndDate of 0 means that the quest has no end. The comparison is strict, so a quest that
    /// starts at 100 does not overlap one that ends at 100.
    /// </summary>
    static bool RunTogether(EventQuestsDefinition one, EventQuestsDefinition other) =>
        (one.EndDate == 0 || other.StartDate < one.EndDate) && (other.EndDate == 0 || one.StartDate < other.EndDate);
}
