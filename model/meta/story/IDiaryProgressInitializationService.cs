namespace Corvel.Model.Story;

/// <summary>Finds the diary sets that are new to the player.</summary>
public interface IDiaryProgressInitializationService
{
    string[] WhichSetsRequireInitialization(IEnumerable<string> availableSetIds, IEnumerable<string> initializedSetIds);
}
