/*
 * Gathers what a battle is built from and checks that it is complete. The constructor takes the
 * fixed parts unchecked, the With methods add filters and environment abilities, and
 * ThrowIfInvalid has to pass before the battle is set up, which BattleModel.Init sees to. The
 * filter properties hand out the private collections themselves, so a filter added later also
 * shows to those who already hold one.
 */
namespace Corvel.Model.Battle;

public sealed class BattleConfig(
    IRandomModel randomModel,
    ICharacterItem[] team,
    BattleLevelInstance battleLevelInstance,
    IAbilityDefinitionProvider abilityDefinitionProvider,
    ICombatMultiplierProvider combatMultiplierProvider,
    IEnemyProvider enemyProvider,
    IAbilityAnimationQueue abilityAnimationQueue,
    IConfigProvider configProvider,
    EnemyGridState? enemyGridState,
    IAnalyticsManager? analyticsManager,
    IReadOnlyTimer? timer,
    bool enablePiercingProjectilesExtraWideCollider,
    int battleTurnLimit) : IBattleConfig
{
    /// <summary>
    /// This collection and those for enemy attacks and abilities need at least one filter each, or
    /// ThrowIfInvalid fails.
    /// </summary>
    readonly DamageFilterCollection _cascadeDamageFilters = new();
    readonly DamageFilterCollection _enemyAttackDamageFilters = new();
    /// <summary>
    /// May stay empty, unlike the three collections around it; ThrowIfInvalid doesn't count these.
    /// </summary>
    readonly List<IDamageFilter> _enemyDirectAttackDamageFilters = [];
    readonly DamageFilterCollection _abilityDamageFilters = new();
    readonly List<IEntityModelFilter<CharacterBattleModel>> _characterFilters = [];
    readonly List<IEntityModelFilter<EnemyBattleModel>> _enemyFilters = [];
    readonly List<EnvironmentAbilityDefinition> _environmentAbilityDefinitions = [];

    public IRandomModel RandomModel { get; } = randomModel;

    public int BattleTurnLimit { get; } = battleTurnLimit;

    public BattleLevelInstance BattleLevelInstance { get; } = battleLevelInstance;

    public IAbilityDefinitionProvider AbilityDefinitionProvider { get; } = abilityDefinitionProvider;

    public ICombatMultiplierProvider CombatMultiplierProvider { get; } = combatMultiplierProvider;

    public IEnemyProvider EnemyProvider { get; } = enemyProvider;

    public IConfigProvider ConfigProvider { get; } = configProvider;

    public IAbilityAnimationQueue AbilityAnimationQueue { get; } = abilityAnimationQueue;

    public CustomGridData? CustomGridData { get; set; }

    public IAnalyticsManager? Analytics { get; } = analyticsManager;

    public ILoggingService? Logger { get; set; }

    public IDamageFilterCollection CascadeDamageFilters => _cascadeDamageFilters;

    public IDamageFilterCollection EnemyAttackDamageFilters => _enemyAttackDamageFilters;

    public IReadOnlyList<IDamageFilter> EnemyDirectAttackDamageFilters => _enemyDirectAttackDamageFilters;

    public IDamageFilterCollection AbilityDamageFilters => _abilityDamageFilters;

    public IEnumerable<IEntityModelFilter<CharacterBattleModel>> CharacterFilters => _characterFilters;

    public IEnumerable<IEntityModelFilter<EnemyBattleModel>> EnemyFilters => _enemyFilters;

    /// <summary>
    /// Reads the array given to the constructor, not a copy, so a change to its elements shows here
    /// too.
    /// </summary>
    public IEnumerable<ICharacterItem> Characters => team;

    public EnemyGridState? EnemyGridState { get; } = enemyGridState;

    /// <summary>
    /// Null for a battle without a timer, or until one is supplied through SetTimer.
    /// </summary>
    public IReadOnlyTimer? BattleTimer { get; private set; } = timer;

    public IEnumerable<EnvironmentAbilityDefinition> EnvironmentAbilityDefinitions => _environmentAbilityDefinitions;

    public bool EnablePiercingProjectilesExtraWideCollider { get; } = enablePiercingProjectilesExtraWideCollider;

    /// <summary>
    /// Asks with ?. because the level is not checked until ThrowIfInvalid; without one the battle
    /// counts as not enraging.
    /// </summary>
    public bool IsEnragingBattle => BattleLevelInstance?.IsEnragingBattle ?? false;

    /// <summary>
    /// Falls back to 1 where the level has no enrage model.
    /// </summary>
    public int AverageTeamLevel => BattleLevelInstance?.EnrageModel?.TeamBattleLevel ?? 1;

    /// <summary>
    /// Like the other With methods, this changes the config and returns the same instance for
    /// chaining. Two variants can't be branched off from one base.
    /// </summary>
    public BattleConfig WithCascadeDamageFilter(IDamageFilter filter)
    {
        _cascadeDamageFilters.Add(filter);
        return this;
    }

    public BattleConfig WithEnemyDamageFilter(IDamageFilter filter)
    {
        _enemyAttackDamageFilters.Add(filter);
        return this;
    }

    public BattleConfig WithEnemyDirectAttackDamageFilter(IDamageFilter filter)
    {
        // A plain list would accept null, which would surface only when the filters are applied;
        // this stops it at the caller.
        filter.ThrowIfNull(nameof(filter));
        _enemyDirectAttackDamageFilters.Add(filter);
        return this;
    }

    public BattleConfig WithAbilityDamageFilter(IDamageFilter filter)
    {
        _abilityDamageFilters.Add(filter);
        return this;
    }

    public BattleConfig WithCharacterFilter(IEntityModelFilter<CharacterBattleModel> filter)
    {
        _characterFilters.Add(filter);
        return this;
    }

    public BattleConfig WithEnemyFilter(IEntityModelFilter<EnemyBattleModel> filter)
    {
        _enemyFilters.Add(filter);
        return this;
    }

    public BattleConfig WithEnvironmentAbilityDefinition(EnvironmentAbilityDefinition definition)
    {
        _environmentAbilityDefinitions.Add(definition);
        return this;
    }

    /// <summary>
    /// Replaces the timer in this config alone. BattleEndTest keeps a reference of its own, so a
    /// running battle has to go through BattleModel.InitializeBattleTimer, which updates both.
    /// </summary>
    public void SetTimer(IReadOnlyTimer newTimer) => BattleTimer = newTimer;

    /// <summary>
    /// Stops at the first part that is missing, so one call reports one problem. The timer, the
    /// saved enemy grid state, analytics, the logger and the custom grid are left out, as they may
    /// be null.
    /// </summary>
    public void ThrowIfInvalid()
    {
        RandomModel.ThrowIfNull(nameof(RandomModel));
        // The pattern fails for null as well as for an empty array.
        if (team is not { Length: > 0 })
            throw new InvalidOperationException("Expected at least one character _characters");
        BattleLevelInstance.ThrowIfNull(nameof(BattleLevelInstance));
        // Has to follow the null check, since it lets the level check itself.
        BattleLevelInstance.ThrowIfInvalid();
        AbilityDefinitionProvider.ThrowIfNull(nameof(AbilityDefinitionProvider));
        CombatMultiplierProvider.ThrowIfNull(nameof(CombatMultiplierProvider));
        EnemyProvider.ThrowIfNull(nameof(EnemyProvider));
        AbilityAnimationQueue.ThrowIfNull(nameof(AbilityAnimationQueue));
        ConfigProvider.ThrowIfNull(nameof(ConfigProvider));
        // A count of 0 throws; the first filter makes the collection valid.
        _cascadeDamageFilters.FilterCount.ThrowIfNotPositive(nameof(_cascadeDamageFilters));
        _enemyAttackDamageFilters.FilterCount.ThrowIfNotPositive(nameof(_enemyAttackDamageFilters));
        _abilityDamageFilters.FilterCount.ThrowIfNotPositive(nameof(_abilityDamageFilters));
    }
}
