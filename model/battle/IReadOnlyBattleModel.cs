namespace Corvel.Model.Battle;

/// <summary>The running battle as the screen reads it.</summary>
public interface IReadOnlyBattleModel : IModel
{
    string MissionId { get; }

    long RandomModelState { get; }

    IAbilityTargetableGemGrid GemGrid { get; }

    IReadWriteBattleTeam BattleTeam { get; }

    IReadOnlyEnemyGrid EnemyGrid { get; }

    IReadOnlyAbilityRegistry AbilityRegistry { get; }

    IReadOnlyEnvironmentAbilities EnvironmentAbilities { get; }

    IReadOnlyTimer? BattleTimer { get; }

    /// <summary>Null while the battle goes on.</summary>
    EndResult? EndResult { get; }

    IBattleSummary BattleSummary { get; }

    IAnalyzable? EnrageModelAnalyzable { get; }

    void ThrowIfInvalid();

    bool HasBattleEnded { get; }
}
