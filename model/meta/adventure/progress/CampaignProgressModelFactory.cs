namespace Corvel.Model.Adventure;

/// <summary>Makes campaigns that nobody has begun yet.</summary>
public sealed class CampaignProgressModelFactory
{
    readonly IModelManager _modelManager;
    readonly IAdventureDefinitionProvider _definitions;
    readonly EnemyDifficultyOffset _enemyScaling;
    readonly int _allyMinimumLevel;

    /// <summary>One for all campaigns that one command makes. Saved and read again, each goes on with a copy.</summary>
    readonly RandomModel _randomModel = new();

    /// <param name="enemyScaling">None where the battles are as hard as written.</param>
    public CampaignProgressModelFactory(
        IModelManager modelManager,
        IAdventureDefinitionProvider definitionProvider,
        EnemyDifficultyOffset? enemyScaling = null,
        int allyMinimumLevel = 1)
    {
        modelManager.ThrowIfNull(nameof(modelManager));
        definitionProvider.ThrowIfNull(nameof(definitionProvider));
        _modelManager = modelManager;
        _definitions = definitionProvider;
        _enemyScaling = enemyScaling ?? new EnemyDifficultyOffset();
        _allyMinimumLevel = allyMinimumLevel;
    }

    /// <summary>To be saved apart from the player.</summary>
    public DynamicModelRef<CampaignProgressModel> CreateDynamicModel(string definitionId)
    {
        definitionId.ThrowIfNullOrEmpty(nameof(definitionId));
        var reference = _modelManager.CreateDynamicModel<CampaignProgressModel>();
        InitializeCampaignProgress(reference.Ref!, definitionId);
        return reference;
    }

    public CampaignProgressModel Create(string definitionId)
    {
        definitionId.ThrowIfNullOrEmpty(nameof(definitionId));
        var progress = _modelManager.Create<CampaignProgressModel>();
        InitializeCampaignProgress(progress, definitionId);
        return progress;
    }

    public static RelicStorage InitializeRelicStorage(IAdventureDefinitionProvider definitions, RandomModel randomModel)
    {
        var storage = new RelicStorage();
        storage.Initialize(definitions, randomModel);
        return storage;
    }

    void InitializeCampaignProgress(CampaignProgressModel progress, string definitionId)
    {
        progress.CampaignDefinitionId = definitionId;
        progress.BattleTeamId = $"{definitionId}_{progress.RefId}";

        var rewards = _modelManager.Create<CampaignRewardsModel>();
        rewards.Initialize(GetStepParameters(definitionId, NodeStepType.ClaimReward).Count());
        progress.RewardsModel = rewards;

        var hiddenAreas = _modelManager.Create<HiddenAreasModel>();
        hiddenAreas.Initialize(progress, _definitions.GetAdventureStages(definitionId));
        hiddenAreas.InitializeNonSerializedDependencies(_definitions);
        progress.HiddenAreasModel = hiddenAreas;

        var defaultQuests = _definitions.GetCampaignDefinition(definitionId)!.DefaultQuests.Where(quest => quest.Length > 0).Distinct().ToList();
        var quests = _modelManager.Create<CampaignQuestListModel>();
        quests.Initialize(hiddenAreas, defaultQuests.Concat(GetStepParameters(definitionId, NodeStepType.StartQuest)));
        progress.QuestList = quests;

        progress.Initialize(
            new AdventureCharacterStatsStorage(_randomModel),
            new SelectableAlliesResolver(_randomModel),
            InitializeRelicStorage(_definitions, _randomModel),
            _enemyScaling,
            _allyMinimumLevel);
        progress.CreateStagesFromDefinition(_definitions, _modelManager);
        foreach (var questId in defaultQuests)
            quests.StartQuest(_definitions.GetAdventureQuestDefinition(questId));
    }

    IEnumerable<string> GetStepParameters(string campaignId, NodeStepType stepType) =>
        from node in _definitions.GetNodeDefinitionsFromCampaign(campaignId)
        from step in node.NodeStepDefinitions ?? []
        where step.NodeStepType == stepType
        select step.Param1;
}
