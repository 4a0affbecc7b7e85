/*
 * Serves task content to callers as read-only lists; the chest list and the lookup of one event
 * task may be null, so check both before use.
 */
namespace Corvel.Model.Ged;

/// <summary>Finds tasks, their chests and achievements.</summary>
public interface ITaskDefinitionProvider
{
    IReadOnlyList<CyclicTaskDefinition> GetAllCyclicTaskDefinitions();

    IReadOnlyList<CyclicTaskChestRewardDefinition>? GetAllCyclicTaskChestRewardDefinitions();

    IReadOnlyList<AchievementTaskDefinition> GetAllAchievementTaskDefinitions();

    EventTaskDefinition? FindEventTaskDefinition(string taskDefinitionId);

    IReadOnlyList<EventTaskDefinition> GetAllEventTaskDefinitionsInPools(IEnumerable<string> poolIds);
}
