namespace Corvel.UI.Adventure;

/// <summary>How a fight on the moor ended, and what it means to those who have asked for it.</summary>
public sealed class AdventureMissionResultsViewModel(ILocalizationProvider localization, EndCondition endCondition, ICampaignQuestListModel? questList) : IViewModel
{
    public bool IsVictory => endCondition == EndCondition.Victory;

    public string TitleLocalizedText => localization.Get(IsVictory ? "Battle.Result.Victory" : "Battle.Result.Defeat");

    public IReadOnlyList<string> CombatQuestProgresses { get; } =
    [
        .. from quest in questList?.QuestProgresses ?? []
           where !quest.RewardsClaimed && quest.QuestDefinition.IsCombatQuest
           select localization.Get(
               "Adventure.Results.Quest", localization.Get(quest.TitleLocalizationId!),
               Math.Min(quest.CurrentProgress, quest.QuestDefinition.RequiredProgress), quest.QuestDefinition.RequiredProgress),
    ];

    public string QuestText => string.Join('\n', CombatQuestProgresses);

    public bool HasCombatQuestProgresses => CombatQuestProgresses.Count > 0;
}

public sealed class AdventureMissionResultsViewController : CorvelViewControllerBase
{
    [Inject] CampaignInitializer _campaignInitializer = null!;

    public override async Task InitializeAsync()
    {
        var campaign = await _campaignInitializer.ReopenAsync() ? IocContainer.GetSingleton<ICampaignController>()!.Campaign : null;
        OverrideViewModel(new AdventureMissionResultsViewModel(Localization, Player.CurrentMission.ResultState, campaign?.QuestList));
        await base.InitializeAsync();
    }

    public void Exit(ExitMissionResultsClientCommand command) =>
        StateMachine.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("AdventureState"), ViewState.Map).Forget();
}
