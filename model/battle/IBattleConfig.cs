namespace Corvel.Model.Battle;

/// <summary>Everything from which a battle is built.</summary>
public interface IBattleConfig : IValidData
{
    /// <summary>The only source of chance in the battle.</summary>
    IRandomModel RandomModel { get; }

    IReadOnlyTimer? BattleTimer { get; }

    /// <summary>Below 1 there is no limit.</summary>
    int BattleTurnLimit { get; }

    BattleLevelInstance BattleLevelInstance { get; }

    IAbilityDefinitionProvider AbilityDefinitionProvider { get; }

    ICombatMultiplierProvider CombatMultiplierProvider { get; }

    IEnemyProvider EnemyProvider { get; }

    IConfigProvider ConfigProvider { get; }

    IAbilityAnimationQueue AbilityAnimationQueue { get; }

    /// <summary>A designed board, where the mission has one.</summary>
    CustomGridData? CustomGridData { get; set; }

    IAnalyticsManager? Analytics { get; }

    ILoggingService? Logger { get; set; }

    IDamageFilterCollection CascadeDamageFilters { get; }

    IDamageFilterCollection EnemyAttackDamageFilters { get; }

    /// <summary>Every character gets these as filters of its own.</summary>
    IReadOnlyList<IDamageFilter> EnemyDirectAttackDamageFilters { get; }

    IDamageFilterCollection AbilityDamageFilters { get; }

    IEnumerable<IEntityModelFilter<CharacterBattleModel>> CharacterFilters { get; }

    IEnumerable<IEntityModelFilter<EnemyBattleModel>> EnemyFilters { get; }

    /// <summary>The enemy board to go on with; null for a fresh one.</summary>
    EnemyGridState? EnemyGridState { get; }

    IEnumerable<ICharacterItem> Characters { get; }

    IEnumerable<EnvironmentAbilityDefinition> EnvironmentAbilityDefinitions { get; }

    void SetTimer(IReadOnlyTimer newTimer);

    bool EnablePiercingProjectilesExtraWideCollider { get; }

    bool IsEnragingBattle { get; }

    int AverageTeamLevel { get; }
}
