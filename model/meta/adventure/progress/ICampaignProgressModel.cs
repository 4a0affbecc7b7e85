namespace Corvel.Model.Adventure;

/// <summary>How far the player is in one campaign, and what it has done to the team.</summary>
public interface ICampaignProgressModel : ICampaignInfoModel
{
    bool CampaignStarted { get; }

    /// <summary>The key of the campaign's battle team.</summary>
    string BattleTeamId { get; set; }

    ICampaignStage CurrentStage { get; }

    IReadOnlyList<CampaignStage> Stages { get; }

    /// <summary>Where the player has come to an end, also before beginning anew.</summary>
    IReadOnlyList<string> EndedStageIds { get; }

    ISelectableAlliesResolver SelectableAlliesResolver { get; }

    IAdventureCharacterStatsPersister CharacterStatsPersister { get; }

    INormalizedCharacterStatsProvider CharacterStatsProvider { get; }

    IRelicStorage RelicStorage { get; }

    IFogTileIndexProvider FogTileIndexProvider { get; }

    ICampaignQuestListModel QuestList { get; }

    ICampaignRewardsModel RewardsModel { get; }

    ICampaignCompletion Completion { get; }

    IHiddenAreasModel HiddenAreasModel { get; }

    IEnemyGridStateStorage EnemyGridStateStorage { get; }

    INodeCooldownController NodeCooldownController { get; }

    IEnemyDifficultyProvider EnemyDifficultyOffset { get; }

    /// <summary>The level from which the levels of allies are counted.</summary>
    int AllyBaseLevel { get; }

    bool StageExists(string stageId);

    void ChangeCampaignStage(string stageId);

    void StartCampaign();

    void ContinueCampaign();

    /// <summary>A node of the current stage, which must exist.</summary>
    IAdventureNode GetNode(string nodeId);

    void EndAdventureCampaign();

    bool IsCompleted();

    bool HasNode(string nodeId);

    void SetAllySelectionsForStep(string stepId, IEnumerable<InventoryItem> allies);

    IReadOnlyList<InventoryItem> GetAllySelectionsForStep(string stepId);

    void RemoveAllySelectionsForStep(string stepId);

    bool HasAllySelectionsForStep(string stepId);

    /// <summary>The ground where a completed node stood can be walked on.</summary>
    void TryRemoveCompletedNode(IAdventureNode node);

    /// <summary>Of all stages.</summary>
    IEnumerable<AdventureNodeStep> GetNodeSteps(NodeStepType stepType);
}
