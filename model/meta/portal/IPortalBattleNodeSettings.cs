namespace Corvel.Model.Ged;

/// <summary>The battle that waits at a node.</summary>
public interface IPortalBattleNodeSettings
{
    PortalBattleType BattleType { get; }

    string? BattleLevelDefinition { get; }

    int EnemyDifficultOffset { get; }

    /// <summary>The tiers of the relics that may be offered afterwards.</summary>
    List<string>? RelicTiers { get; }

    string? BackgroundPrefab { get; }

    string? MusicId { get; }
}
