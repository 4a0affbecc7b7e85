namespace Corvel.Model.Adventure;

/// <summary>
/// Lets a campaign begin anew. Wounds, relics and battles are forgotten; quests, claimed rewards, revealed areas and lifted
/// fog stay, since they have been earned.
/// </summary>
public sealed class CampaignProgressModelRestartInitializer
{
    readonly ModelCommandContext _context;
    readonly EnemyDifficultyOffset _enemyScaling;
    readonly int _allyMinimumLevel;

    /// <param name="enemyScaling">None where the battles are as hard as written.</param>
    /// <param name="allyMinimumLevel">Where foes are as strong as the roster, allies have to be too.</param>
    public CampaignProgressModelRestartInitializer(
        ModelCommandContext context, EnemyDifficultyOffset? enemyScaling = null, int allyMinimumLevel = 1)
    {
        context.ThrowIfNull(nameof(context));
        _context = context;
        _enemyScaling = enemyScaling ?? new EnemyDifficultyOffset();
        _allyMinimumLevel = allyMinimumLevel;
    }

    public void Initialize(CampaignProgressModel progressModel)
    {
        progressModel.ThrowIfNull(nameof(progressModel));
        if (!progressModel.CampaignStarted)
            throw new InvalidOperationException(
                $"{nameof(CampaignProgressModelRestartInitializer)} is meant for initializing campaigns that are started.");
        var definitions = _context.GetAdventureData();
        var random = new RandomModel(_context.Time);
        var fogBefore = progressModel.Stages.ToDictionary(
            stage => stage.Id, stage => stage.MapModel.GetFogTileIndices().ToHashSet());

        progressModel.DeleteStages(_context.ModelService);
        progressModel.Initialize(
            new AdventureCharacterStatsStorage(random),
            new SelectableAlliesResolver(random),
            CampaignProgressModelFactory.InitializeRelicStorage(definitions, random),
            _enemyScaling,
            _allyMinimumLevel);
        progressModel.CreateStagesFromDefinition(definitions, _context.ModelService);
        ((HiddenAreasModel)progressModel.HiddenAreasModel).Initialize(progressModel, definitions.GetAdventureStages(progressModel.CampaignDefinitionId));
        foreach (var stage in progressModel.Stages)
        {
            RemoveWhatWasEarned(stage, progressModel);
            foreach (var area in progressModel.HiddenAreasModel.FindAlteredAreas(stage.Id))
            {
                if (area.State == AlteredAreaState.Visible)
                    stage.MapModel.TileGrid.MakeTilesVisibleAt(area.Coordinates);
            }
            // A stage that the book has got since lies in its fog.
            if (!fogBefore.TryGetValue(stage.Id, out var fog)) continue;
            foreach (var tile in stage.MapModel.GetFogTileIndices().Where(tile => !fog.Contains(tile)).ToList())
                stage.MapModel.TileGrid.RemoveFogTileAt(tile);
        }
    }

    /// <summary>Rewards are paid once and quests begin once. A node where nothing else was to be done is gone; gates stay.</summary>
    static void RemoveWhatWasEarned(CampaignStage stage, CampaignProgressModel progress)
    {
        foreach (var node in stage.MapModel.Nodes)
        {
            node.NodeSteps.RemoveSteps(step => step.NodeStepType switch
            {
                NodeStepType.ClaimReward => progress.RewardsModel.IsRewardClaimedFromStep(stage.Id, node.Id, step.StepId),
                NodeStepType.StartQuest => progress.QuestList.HasQuest(step.Param1),
                _ => false,
            });
            if (node.IsNodeCompleted && node.NodeType != AdventureNodeType.PuzzleTarget)
                stage.MapModel.TileGrid.RemoveNodeTileAt(node.Coordinates);
        }
    }
}
