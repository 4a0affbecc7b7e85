namespace Corvel.Model.Adventure;

/// <summary>How far the player is in one campaign, and what it has done to the team.</summary>
public interface ICampaignProgressModel : ICampaignInfoModel, IModel
{
    bool CampaignStarted { get; }

    /// <summary>The key of the campaign's battle team.</summary>
    string BattleTeamId { get; set; }

    IAdventureCharacterStatsPersister CharacterStatsPersister { get; }

    INormalizedCharacterStatsProvider CharacterStatsProvider { get; }

    IRelicStorage RelicStorage { get; }

    IEventRuleListenerModel QuestList { get; }

    IEnemyGridStateStorage EnemyGridStateStorage { get; }

    /// <summary>A node of the current stage, which must exist.</summary>
    IAdventureNode GetNode(string nodeId);
}
