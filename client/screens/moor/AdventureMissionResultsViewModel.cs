namespace Corvel.UI.Adventure;

/// <summary>How a fight on the moor ended, what it paid, how those are who fought it, and what it means to whoever has asked for it.</summary>
public sealed class AdventureMissionResultsViewModel(
    ILocalizationProvider localization, CurrentMissionModel mission, IReadOnlyList<TeamSelectionHeroModel> team, IEnumerable<AdventureQuestViewModel> combatQuests) : IViewModel
{
    public bool IsVictory => mission.ResultState == EndCondition.Victory;

    public string TitleLocalizedText => localization.Get(
        !IsVictory ? "Battle.Result.Defeat" : team.Any(static hero => hero.IsFallen) ? "Battle.Result.Victory.Fallen" : "Battle.Result.Victory");

    /// <summary>Whoever flees finds everything as before.</summary>
    public string Summary => localization.Get(mission.ResultState switch
    {
        EndCondition.Victory => "Adventure.Results.Victory",
        EndCondition.Flee => "Adventure.Results.Flee",
        _ => "Adventure.Results.Defeat",
    });

    public IEnumerable<InventoryItem> Rewards => IsVictory ? mission.Rewards?.Entries ?? [] : [];

    public bool HasRewards => Rewards.Any();

    public IReadOnlyList<TeamSelectionHeroModel> Team => team;

    public IReadOnlyList<AdventureQuestViewModel> CombatQuestProgresses { get; } = [.. combatQuests];
}
