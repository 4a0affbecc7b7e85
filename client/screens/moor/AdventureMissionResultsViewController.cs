/*
 * Prepares the results screen after a moor fight and leads back to the land. The whole mission
 * goes to the view model, which reads both the outcome and the rewards from it, while team and
 * quests come from the reopened campaign.
 */
namespace Corvel.UI.Adventure;

public sealed class AdventureMissionResultsViewController : CorvelViewControllerBase
{
    [Inject] CampaignInitializer _campaignInitializer = null!;

    public override async Task InitializeAsync()
    {
        // Nothing flies to the purse from here.
        ResourcesHudViewController.OnScreen?.SuppressRebind = false;
        OverrideViewModel(CreateViewModel(await _campaignInitializer.ReopenAsync() ? IocContainer.GetSingleton<ICampaignController>()!.Campaign : null));
        await base.InitializeAsync();
    }

    public void Exit(ExitMissionResultsClientCommand command) =>
        StateMachine.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("AdventureState"), ViewState.Map).Forget();

    AdventureMissionResultsViewModel CreateViewModel(ICampaignProgressModel? campaign)
    {
        var mission = Player.CurrentMission;
        // With no campaign to reopen, outcome and rewards can still be shown, since they depend on
        // the mission alone.
        if (campaign is null) return new(Localization, mission, [], []);
        var team = new AdventureCharacterGameplayStatsFactory(campaign.CharacterStatsProvider).CreateRoster(Player.TeamSelection.GetBattleTeam(campaign.BattleTeamId).Characters);
        // A completed quest stays in the list until its rewards are claimed.
        return new(Localization, mission, team, campaign.QuestList.QuestProgresses
            .Where(static quest => !quest.RewardsClaimed && quest.QuestDefinition.IsCombatQuest).Select(quest => new AdventureQuestViewModel(quest, CommandPipeline.ContentManager!)));
    }
}
