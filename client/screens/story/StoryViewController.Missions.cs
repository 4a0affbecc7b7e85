namespace Corvel.UI.Story;

/// <summary>Leads to the next mission and to the choice of chapters.</summary>
public sealed partial class StoryViewController
{
    public Task HandleInitMissionClientCommandAsync(InitMissionClientCommand command) => InitMissionAsync();

    public Task HandleEnterChapterSelectionClientCommand(EnterChapterSelectionClientCommand command) =>
        TryHurryStory() ? Task.CompletedTask : EnterChapterSelectionAsync();

    public Task HandleGoToNormalModeClientCommand(GoToNormalModeClientCommand command)
    {
        CommandPipeline.ExecuteCommand(new InitializeStoryDifficultyForSessionCommand(Player, AvailabilityResolver));
        return OpenStateAsync("MetaState", StoryState);
    }

    /// <summary>A tap during a change of screens counts once the change is over.</summary>
    async Task InitMissionAsync()
    {
        while (StateMachine.ChangingState) await Loop.NextFrame();
        if (AllChaptersCompleted || TryHurryStory()) return;
        if (_storyProgressModel.SelectedDifficultyProgress.ChapterIsCompleted && IsChapterSelectionAvailable)
        {
            await EnterChapterSelectionAsync();
            return;
        }
        CommandPipeline.ExecuteCommand(new InitializeCurrentStoryMissionCommand(Player.CurrentMission, _storyProgressModel, Player));
        var team = Player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
        await StateMachine.EnterAsync("MissionDetailsState", new MissionInitializationData(Player.CurrentMission, team, Player.MainInventory, opponentName: null));
    }

    /// <summary>Whoever presses on hears first what there is to tell, and at once. A second touch right after the first sends nothing away unseen.</summary>
    bool TryHurryStory()
    {
        _isHurried = _tutorialController is { HasSomethingToTell: true };
        if (_isHurried) FirstLook.LetFingerPass();
        return _isHurried;
    }

    Task EnterChapterSelectionAsync() =>
        ChangeStateAsync(new("StoryChapterSelectionState", CommandStateChangeType.Route, "MetaState/StoryChapterSelectionState"));

    bool AllChaptersCompleted => _storyProgressModel.AreAllChaptersCompleted(_storyProvider, _diaryAvailabilityResolver);

    bool IsChapterSelectionAvailable => AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.StoryChapterSelection);

    /// <summary>Without a choice of chapters nobody else would take the player to the next one.</summary>
    void LeaveFinishedChapterIfStuck()
    {
        if (_storyProgressModel.SelectedDifficultyProgress.ChapterIsCompleted && !AllChaptersCompleted && !IsChapterSelectionAvailable)
            CommandPipeline.ExecuteCommand(FinishedChapter.Leave(_storyProgressModel, Player));
    }
}
