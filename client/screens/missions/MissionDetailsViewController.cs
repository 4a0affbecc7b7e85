namespace Corvel.UI.Missions;

using System.Globalization;

/// <summary>Shows a mission before the team is chosen: where it is, who waits there and what it pays.</summary>
public sealed class MissionDetailsViewController : CorvelViewControllerBase, INotifyInjection
{
    const string TeamSelectionState = "TeamSelectionState";
    const string StoryMissionNameTemplate = "StoryMission.Title.Mission{0}";
    const string GameplayModeNameTemplate = "GameplayMode.Name.{0}";

    /// <summary>As dark as the shade makes what lies below it.</summary>
    const float AlphaInShade = .28f;

    [Inject] IDiaryViewDataProvider _diaryViewDataProvider = null!;
    [Inject] IStoryProvider _storyProvider = null!;

    [Setting] AbilityTooltip _enemyAbilityTooltip = null!;

    /// <summary>Darkens everything but the enemy that is explained.</summary>
    [Setting] SceneObject _tooltipShade = null!;

    /// <summary>Holds a panel for each enemy that is shown.</summary>
    [Setting] SceneObject _enemyPreviewPanel = null!;

    public void OnDependencyInjectionCompleted() => IocContainer.Inject(_enemyAbilityTooltip);

    public override Task InitializeAsync()
    {
        if (StateContext!.Data is not MissionInitializationData data)
            throw new InvalidOperationException("MissionDetailsViewController expects instance of MissionInitializationData as initialization data.");
        OverrideViewModel(CreateViewModel(data));
        return base.InitializeAsync();
    }

    public override Task FinalizeAsync()
    {
        CloseEnemyTooltip();
        return base.FinalizeAsync();
    }

    // --- What the player asks for ---

    public void OnToggleEnemyTooltipClientCommand(ToggleEnemyTooltipClientCommand command)
    {
        if (!AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.EnemyTooltipInMissionDetails)) return;
        if (_enemyAbilityTooltip.ToggleTooltip(command.EnemyDefinitionId, "", command.EnemyDisplayName, command.EnemyFaction, command.EnemyLevel, temporaryEffects: null))
            HighlightEnemy(command.EnemyDefinitionId);
        else ResetEnemyHighlights();
    }

    public void OnCloseEnemyTooltipClientCommand(CloseEnemyTooltipClientCommand command) => CloseEnemyTooltip();

    /// <summary>The next screen needs to know the same.</summary>
    public Task PopulateChangeStateCommand(ChangeStateCommand command)
    {
        if (command.StateId == TeamSelectionState) command.Data = StateContext!.Data;
        return ChangeStateAsync(command);
    }

    /// <summary>Where everybody comes along, there is no team to choose.</summary>
    public void Fight(FinalizeTeamClientCommand command) => ChangeStateAsync(new("CombatState", CommandStateChangeType.Route, "MetaState/CombatState")).Forget();

    // --- The enemy that is explained ---

    void CloseEnemyTooltip()
    {
        _enemyAbilityTooltip.DisableTooltip();
        ResetEnemyHighlights();
    }

    /// <summary>The others stay in reach: a touch on one of them explains that one instead.</summary>
    void HighlightEnemy(string enemyDefinitionId)
    {
        if (!EnemyPreviews.Any(IsLit))
            throw new InvalidOperationException($"No enemy preview with definition id {enemyDefinitionId} found to highlight!");
        foreach (var preview in EnemyPreviews) Lift(preview, isLifted: true, IsLit(preview) ? 1 : AlphaInShade);
        _tooltipShade.SetActive(true);

        bool IsLit(DataContext preview) => preview.ViewModelInstance is EnemyPreviewViewModel enemy && enemy.DefinitionId == enemyDefinitionId;
    }

    void ResetEnemyHighlights()
    {
        foreach (var preview in EnemyPreviews) Lift(preview, isLifted: false, alpha: 1);
        _tooltipShade.SetActive(false);
    }

    static void Lift(DataContext preview, bool isLifted, float alpha)
    {
        preview.GetRequired<Canvas>().OverrideSorting = isLifted;
        preview.GetRequired<CanvasGroup>().Alpha = alpha;
    }

    IEnumerable<DataContext> EnemyPreviews => _enemyPreviewPanel.AllInChildren<DataContext>(includeInactive: true);

    // --- The mission in words and pictures ---

    MissionDetailsViewModel CreateViewModel(MissionInitializationData data)
    {
        var mission = data.CurrentMission;
        var difficulty = mission.DifficultyId;
        return new(
            GetTitle(), GetSubtitle(), GetBackgroundImage(), mission.EnemyAvgLevel, mission.EnemyWaveCount,
            mission.PreviewRewards!.Entries, mission.Rewards!.Entries, data.OpponentName, showRewards: mission.Rewards!.Entries.Any(),
            difficulty is null or StoryProgressModel.DefaultDifficultyId,
            difficulty is null ? "" : Localization.Get(_diaryViewDataProvider.GetDifficultyLocalizationKey(difficulty)!),
            difficulty is null ? Color.White : _diaryViewDataProvider.GetDifficultyColor(difficulty))
        {
            HasTeamChoice = data.HasTeamChoice,
            Announcement = mission.GameplayMode is GameplayMode.Story ? FindAnnouncement() : null,
            IsHopeless = mission.IsHopelessFor([.. data.BattleTeam.Characters]),
            Enemies = EnemyPreviewViewModel.CreateAll(Player, Localization),
            WavesText = Localization.Get("MissionDetails.Waves", mission.EnemyWaveCount, Player.GetAdjustedEnemyLevel(mission.EnemyAvgLevel, mission.GameplayMode)),
        };
    }

    string? FindAnnouncement()
    {
        if (Player.WaitsForLongRoad(Player.CurrentMission.EnemyAvgLevel)) return Localization.Get("BrenmoorHero.Ahead");
        return StoryMission.MissionType == nameof(StoryMissionType.Final) ? Localization.Get(StoryMission.FinalMissionLocalizationId) : null;
    }

    StoryMissionDefinition StoryMission => _storyProvider.GetMissionDefinition(Player.CurrentMission.Id!);

    string GetTitle() => Localization.Get(Player.CurrentMission.GameplayMode is GameplayMode.Story
        ? string.Format(CultureInfo.CurrentCulture, StoryMissionNameTemplate, StoryMission.MissionNumber)
        : string.Format(CultureInfo.InvariantCulture, GameplayModeNameTemplate, Player.CurrentMission.GameplayMode));

    string GetSubtitle() => Player.CurrentMission.GameplayMode switch
    {
        GameplayMode.Story => Localization.Get("Story.ChapterAndMission", StoryMission.ChapterNumber, StoryMission.MissionNumber),
        GameplayMode.Portal or GameplayMode.Adventure => "",
        GameplayMode.Lab => Localization.Get("Lab.Floor", Player.LabProgressModel.ActiveFloor),
        var mode => throw new InvalidOperationException($"Don't know which subtitle to choose for game mode {mode}"),
    };

    string GetBackgroundImage() => Player.CurrentMission.GameplayMode switch
    {
        GameplayMode.Story => _storyProvider.GetChapterDefinition(StoryMission.ChapterNumber).ArtAssetId,
        GameplayMode.Portal or GameplayMode.Lab or GameplayMode.Adventure => Player.CurrentMission.BattleBackgroundPrefab!,
        var mode => throw new InvalidOperationException($"Don't know which background to choose for game mode {mode}"),
    };
}

/// <summary>The player wants to know what an enemy can do, or has read enough.</summary>
public sealed class ToggleEnemyTooltipClientCommand : IClientCommand
{
    public string EnemyDefinitionId { get; set; } = "";
    public string EnemyDisplayName { get; set; } = "";
    public FactionColor EnemyFaction { get; set; }
    public int EnemyLevel { get; set; }
}

public sealed class CloseEnemyTooltipClientCommand : IClientCommand;
