namespace Corvel.UI.Adventure;

/// <summary>How a fight on the moor ended, how those are who fought it, and what it means to whoever has asked for it.</summary>
public sealed class AdventureMissionResultsViewModel(
    ILocalizationProvider localization, EndCondition endCondition, IReadOnlyList<TeamSelectionHeroModel> team, IEnumerable<AdventureQuestViewModel> combatQuests) : IViewModel
{
    public bool IsVictory => endCondition == EndCondition.Victory;

    public string TitleLocalizedText => localization.Get(IsVictory ? "Battle.Result.Victory" : "Battle.Result.Defeat");

    /// <summary>Whoever flees finds everything as before.</summary>
    public string Summary => localization.Get(endCondition switch
    {
        EndCondition.Victory => "Adventure.Results.Victory",
        EndCondition.Flee => "Adventure.Results.Flee",
        _ => "Adventure.Results.Defeat",
    });

    public IReadOnlyList<TeamSelectionHeroModel> Team => team;

    public IReadOnlyList<AdventureQuestViewModel> CombatQuestProgresses { get; } = [.. combatQuests];
}
