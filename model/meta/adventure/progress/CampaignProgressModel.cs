namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <inheritdoc cref="ICampaignProgressModel" />
/// <remarks>It is saved apart from the player, and read when the player opens the campaign.</remarks>
public sealed class CampaignProgressModel : Orlend.Sdk.ModelFramework.Model, ICampaignProgressModel
{
    [JsonProperty("CharacterStatsStorage")]
    AdventureCharacterStatsStorage _characterStatsStorage = null!;

    /// <summary>Who offers to come along, by the step where they wait.</summary>
    [JsonProperty]
    OrderedDictionary<string, List<InventoryItem>> _stepIdToAllySelections = [];

    [JsonProperty("Stages")]
    List<CampaignStage> _stages = [];

    [JsonProperty("EndedStageIds")]
    List<string> _endedStageIds = [];

    public string CampaignDefinitionId { get; set; } = null!;

    public string BattleTeamId { get; set; } = null!;

    [JsonConverter(typeof(AsTypeJsonConverter<SelectableAlliesResolver>))]
    public ISelectableAlliesResolver SelectableAlliesResolver { get; set; } = null!;

    [JsonConverter(typeof(AsTypeJsonConverter<RelicStorage>))]
    public IRelicStorage RelicStorage { get; set; } = null!;

    [JsonConverter(typeof(AsTypeJsonConverter<CampaignQuestListModel>))]
    public ICampaignQuestListModel QuestList { get; set; } = null!;

    public bool CampaignStarted { get; set; }

    public bool CampaignEnded { get; set; }

    public string CurrentStageId { get; set; } = null!;

    [JsonConverter(typeof(AsTypeJsonConverter<CampaignRewardsModel>))]
    public ICampaignRewardsModel RewardsModel { get; set; } = null!;

    [JsonConverter(typeof(AsTypeJsonConverter<CampaignCompletion>))]
    public ICampaignCompletion Completion { get; set; } = null!;

    [JsonConverter(typeof(AsTypeJsonConverter<HiddenAreasModel>))]
    public IHiddenAreasModel HiddenAreasModel { get; set; } = null!;

    [JsonConverter(typeof(AsTypeJsonConverter<EnemyGridStateStorage>))]
    public IEnemyGridStateStorage EnemyGridStateStorage { get; set; } = null!;

    [JsonConverter(typeof(AsTypeJsonConverter<NodeCooldownController>))]
    public INodeCooldownController NodeCooldownController { get; set; } = null!;

    [JsonConverter(typeof(AsTypeJsonConverter<EnemyDifficultyOffset>))]
    public IEnemyDifficultyProvider EnemyDifficultyOffset { get; set; } = null!;

    public int AllyBaseLevel { get; set; }

    [JsonIgnore]
    public IReadOnlyList<CampaignStage> Stages => _stages;

    [JsonIgnore]
    public IReadOnlyList<string> EndedStageIds => _endedStageIds;

    [JsonIgnore]
    public IAdventureCharacterStatsPersister CharacterStatsPersister => _characterStatsStorage;

    [JsonIgnore]
    public INormalizedCharacterStatsProvider CharacterStatsProvider => _characterStatsStorage;

    [JsonIgnore]
    public IFogTileIndexProvider FogTileIndexProvider => CurrentStage.MapModel;

    [JsonIgnore]
    public ICampaignStage CurrentStage => FindStage(CurrentStageId);

    /// <summary>What is new each time the campaign begins. Quests, rewards and hidden areas are there already.</summary>
    public void Initialize(
        AdventureCharacterStatsStorage characterStatsStorage,
        ISelectableAlliesResolver alliesResolver,
        IRelicStorage relicStorage,
        IEnemyDifficultyProvider difficultyProvider,
        int allyMinimumLevel)
    {
        allyMinimumLevel.ThrowIfNotPositive(nameof(allyMinimumLevel));
        _characterStatsStorage = characterStatsStorage;
        SelectableAlliesResolver = alliesResolver;
        RelicStorage = relicStorage;
        Completion = new CampaignCompletion(RewardsModel, QuestList);
        EnemyGridStateStorage = new EnemyGridStateStorage();
        NodeCooldownController = new NodeCooldownController();
        EnemyDifficultyOffset = difficultyProvider;
        AllyBaseLevel = allyMinimumLevel;
    }

    /// <summary>Makes every stage as content has it, and puts the player before the first.</summary>
    public void CreateStagesFromDefinition(IAdventureDefinitionProvider definitionProvider, IModelManager modelManager)
    {
        var map = definitionProvider.GetAdventureMapDefinition(CampaignDefinitionId);
        map.ThrowIfNull("adventureMapDefinition");
        if (map.StageIds is null) throw new InvalidOperationException("Stages list is not initialized");
        if (map.StageIds.Count == 0)
            throw new InvalidOperationException("Attempting to create stages from empty stage Ids list");
        _stages = [.. map.StageIds.Select(stageId => new CampaignStage(stageId, definitionProvider, modelManager))];
        CurrentStageId = _stages[0].Id;
    }

    /// <summary>Links to content what is not saved, after each load.</summary>
    public void InitializeNonSerializedDependencies(ModelCommandContext context, ICharacterUpgradeProvider upgradeProvider)
    {
        context.ThrowIfNull(nameof(context));
        upgradeProvider.ThrowIfNull(nameof(upgradeProvider));
        var definitions = context.GetAdventureData();
        RelicStorage.Initialize(definitions, new RandomModel(context.Time));
        ((HiddenAreasModel)HiddenAreasModel).InitializeNonSerializedDependencies(definitions);
        QuestList.InitializeNonSerializedDependencies(definitions);
        foreach (var ally in _stepIdToAllySelections.Values.SelectMany(allies => allies))
            ally.InitCharacterWithDefinition(upgradeProvider.GetDefinition(ally.DefinitionId), upgradeProvider);
    }

    // --- Playing ---

    public void StartCampaign()
    {
        CampaignStarted = true;
        ChangeCampaignStage(_stages[0].Id);
    }

    public void ContinueCampaign() => CurrentStage.Continue();

    public void ChangeCampaignStage(string stageId)
    {
        var stage = FindStage(stageId);
        if (stage.Started)
            stage.Continue();
        else
            stage.Start();
        CurrentStageId = stageId;

        // Where the player has come in there is nothing more to do.
        var map = stage.MapModel;
        map.TileGrid.RemoveNodeTileAt(map.GetNodesOfType(AdventureNodeType.Start)[0].Coordinates);
    }

    public void EndAdventureCampaign()
    {
        CampaignEnded = true;
        if (!_endedStageIds.Contains(CurrentStageId)) _endedStageIds.Add(CurrentStageId);
    }

    public bool IsCompleted() => Completion.GetPercentage() >= 100;

    // --- Stages and nodes ---

    public bool StageExists(string stageId) => _stages.Exists(stage => stage.Id == stageId);

    public bool HasNode(string nodeId) => CurrentStage.MapModel.TryFindNodeById(nodeId, out _);

    public IAdventureNode GetNode(string nodeId) => CurrentStage.MapModel.GetNode(nodeId);

    public void TryRemoveCompletedNode(IAdventureNode node)
    {
        if (node.IsNodeCompleted) CurrentStage.MapModel.TileGrid.RemoveNodeTileAt(node.Coordinates);
    }

    public IEnumerable<AdventureNodeStep> GetNodeSteps(NodeStepType stepType) =>
        _stages.SelectMany(stage => stage.MapModel.GetNodeSteps(stepType));

    // --- Allies ---

    public bool HasAllySelectionsForStep(string stepId)
    {
        stepId.ThrowIfNull(nameof(stepId));
        return _stepIdToAllySelections.ContainsKey(stepId);
    }

    public IReadOnlyList<InventoryItem> GetAllySelectionsForStep(string stepId) => HasAllySelectionsForStep(stepId)
        ? _stepIdToAllySelections[stepId]
        : throw new InvalidOperationException(
            $"Trying to get ally-selections for step {stepId}, but they have not been set.");

    public void SetAllySelectionsForStep(string stepId, IEnumerable<InventoryItem> allies)
    {
        stepId.ThrowIfNull(nameof(stepId));
        allies.ThrowIfNull(nameof(allies));
        _stepIdToAllySelections[stepId] = [.. allies];
    }

    public void RemoveAllySelectionsForStep(string stepId)
    {
        stepId.ThrowIfNull(nameof(stepId));
        _stepIdToAllySelections.Remove(stepId);
    }

    // --- Going ---

    public void DeleteStages(IModelManager modelManager)
    {
        foreach (var stage in _stages)
            stage.DeleteNestedModels(modelManager);
    }

    /// <summary>Everything that is registered apart from the campaign itself.</summary>
    public void DeleteNestedModels(IModelManager modelManager)
    {
        modelManager.Delete(QuestList);
        modelManager.Delete(RewardsModel);
        modelManager.Delete(HiddenAreasModel);
        DeleteStages(modelManager);
    }

    CampaignStage FindStage(string stageId) => _stages.Find(stage => stage.Id == stageId)
        ?? throw new InvalidOperationException($"Attempting to get stage {stageId} that doesn't exist");
}
