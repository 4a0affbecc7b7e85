/*
 * Shows how a moor fight ended. The controller first has the campaign reopened, then builds the
 * view model from it and the current mission's result, and only after that runs the base
 * initialisation. The view model turns the end condition into texts and carries the team and the
 * combat quests. Without a campaign the outcome is still shown, with both lists empty.
 */
namespace Corvel.UI.Adventure;

/// <summary>How a fight on the moor ended, how those are who fought it, and what it means to whoever has asked for it.</summary>
public sealed class AdventureMissionResultsViewModel(
    ILocalizationProvider localization, EndCondition endCondition, IReadOnlyList<TeamSelectionHeroModel> team, IEnumerable<AdventureQuestViewModel> combatQuests) : IViewModel
{
    public bool IsVictory => endCondition == EndCondition.Victory;

    /// <summary>
    /// Fleeing shares the defeat title here; Summary is what tells the two apart.
    /// </summary>
    public string TitleLocalizedText => localization.Get(IsVictory ? "Battle.Result.Victory" : "Battle.Result.Defeat");

    /// <summary>Whoever flees finds everything as before.</summary>
    public string Summary => localization.Get(endCondition switch
    {
        EndCondition.Victory => "Adventure.Results.Victory",
        EndCondition.Flee => "Adventure.Results.Flee",
        _ => "Adventure.Results.Defeat",
    });

    public IReadOnlyList<TeamSelectionHeroModel> Team => team;

    /// <summary>
    /// Copied once at construction, so the lazy query passed in runs a single time and later reads
    /// see the same quest view models.
    /// </summary>
    public IReadOnlyList<AdventureQuestViewModel> CombatQuestProgresses { get; } = [.. combatQuests];
}

public sealed class AdventureMissionResultsViewController : CorvelViewControllerBase
{
    [Inject] CampaignInitializer _campaignInitializer = null!;

    public override async Task InitializeAsync()
    {
        // ReopenAsync returns true only while a controller is registered, which is why the lookup
        // after it can do without a null check.
        OverrideViewModel(CreateViewModel(await _campaignInitializer.ReopenAsync() ? IocContainer.GetSingleton<ICampaignController>()!.Campaign : null));
        await base.InitializeAsync();
    }

    /// <summary>
    /// The ViewState.Map sent along lets AdventureViewController return to the land instead of the
    /// shelf.
    /// </summary>
    public void Exit(ExitMissionResultsClientCommand command) =>
        StateMachine.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("AdventureState"), ViewState.Map).Forget();

    AdventureMissionResultsViewModel CreateViewModel(ICampaignProgressModel? campaign)
    {
        var result = Player.CurrentMission.ResultState;
        if (campaign is null) return new(Localization, result, [], []);
        var team = new AdventureCharacterGameplayStatsFactory(campaign.CharacterStatsProvider).CreateRoster(Player.TeamSelection.GetBattleTeam(campaign.BattleTeamId).Characters);
        return new(Localization, result, team, campaign.QuestList.QuestProgresses
            .Where(static quest => !quest.RewardsClaimed && quest.QuestDefinition.IsCombatQuest).Select(quest => new AdventureQuestViewModel(quest, CommandPipeline.ContentManager!)));
    }
}
