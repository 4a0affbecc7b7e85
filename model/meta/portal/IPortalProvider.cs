namespace Corvel.Model.Ged;

/// <summary>Finds portals, when they are open and how they scale.</summary>
public interface IPortalProvider
{
    IReadOnlyCollection<PortalDefinition> Definitions { get; }

    IReadOnlyList<RelicDefinition> RelicDefinitions { get; }

    IReadOnlyList<PortalDynamicDifficultyDefinition> DynamicDifficultyDefinitions { get; }

    IEnumerable<PortalDynamicRewardDefinition> DynamicRewardDefinitions { get; }

    PortalDefinition GetDefinition(string id);

    /// <summary>The portal that is open at that time, if any.</summary>
    PortalDefinition? FindDefinition(long time);

    IReadOnlyList<PortalScheduleDefinition> ScheduleDefinitions { get; }

    PortalScheduleDefinition? FindScheduleDefinition(long time);

    StageDefinition? FindStageDefinition(string id);

    PortalDynamicDifficultyDefinition GetDynamicDifficultyDefinition(int averageHeroLevel);

    PortalDynamicRewardDefinition GetDynamicRewardDefinition(int portalStage, PortalBattleType portalBattleType);
}
