/*
 * Returns the available set ids that are not among the initialized ones; Except also drops
 * duplicates.
 */
namespace Corvel.Model.Story;

public sealed class DiaryProgressInitializationService : IDiaryProgressInitializationService
{
    public string[] WhichSetsRequireInitialization(
        IEnumerable<string> availableSetIds, IEnumerable<string> initializedSetIds) =>
        [.. availableSetIds.Except(initializedSetIds)];
}
