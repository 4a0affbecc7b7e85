namespace Corvel.UI.Story;

/// <summary>Leads to the next mission and to the choice of chapters.</summary>
public sealed partial class StoryViewController
{
    public Task HandleInitMissionClientCommandAsync(InitMissionClientCommand command) => InitMissionAsync();

    public void HandleEnterChapterSelectionClientCommand(EnterChapterSelectionClientCommand command) => EnterChapterSelection();

    public void OpenBrenmoorMap(OpenBrenmoorMapClientCommand command) => OpenStateAsync("MetaState", "BrenmoorState").Forget();

    public void HandleGoToNormalModeClientCommand(GoToNormalModeClientCommand command)
    {
        CommandPipeline.ExecuteCommand(new InitializeStoryDifficultyForSessionCommand(Player, AvailabilityResolver));
        OpenStateAsync("MetaState", StoryState).Forget();
    }

    /// <summary>A tap during a change of screens counts once the change is over.</summary>
    async Task InitMissionAsync()
    {
        while (StateMachine.ChangingState) await Loop.NextFrame();
        if (AreAllChaptersCompleted) return;
        if (_storyProgressModel.SelectedDifficultyProgress.ChapterIsCompleted && IsChapterSelectionAvailable)
        {
            EnterChapterSelection();
            return;
        }
        CommandPipeline.ExecuteCommand(new InitializeCurrentStoryMissionCommand(Player.CurrentMission, _storyProgressModel, Player));
        var team = Player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
        await StateMachine.EnterAsync("MissionDetailsState", new MissionInitializationData(Player.CurrentMission, team, Player.MainInventory, opponentName: null));
    }

    void EnterChapterSelection() =>
        ChangeStateAsync(new("StoryChapterSelectionState", CommandStateChangeType.Route, "MetaState/StoryChapterSelectionState")).Forget();

    bool AreAllChaptersCompleted => _storyProgressModel.AreAllChaptersCompleted(_storyProvider, _diaryAvailabilityResolver);

    bool IsChapterSelectionAvailable => AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.StoryChapterSelection);

    /// <summary>Without a choice of chapters nobody else would take the player to the next one.</summary>
    void LeaveFinishedChapterIfStuck()
    {
        if (_storyProgressModel.SelectedDifficultyProgress.ChapterIsCompleted && !AreAllChaptersCompleted && !IsChapterSelectionAvailable)
            CommandPipeline.ExecuteCommand(new UpdateStoryChapterProgressCommand(_storyProgressModel, Player.MainInventory, Player));
    }
}
