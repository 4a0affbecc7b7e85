namespace Corvel.Model.Battle.GameMode;

/// <summary>
/// What the preparation of a battle has in common in all modes. A mode chooses the team, adds rules of its own and may
/// change the finished battle. Serves one battle.
/// </summary>
public abstract partial class CreateBattleBase : ICreateBattle
{
    const int NoTurnLimit = -1;

    public ModelCommandContext ModelCommandContext { get; private set; } = null!;

    public PlayerModel PlayerModel { get; private set; } = null!;

    public CustomGridData? CustomGrid { get; private set; }

    public IAbilityAnimationQueue? AbilityAnimationQueue { get; private set; }

    public virtual BattleModel CreateBattle(
        ModelCommandContext modelCommandContext,
        PlayerModel playerModel,
        IAbilityAnimationQueue? abilityAnimationQueue,
        CustomGridData? customGrid)
    {
        ModelCommandContext = modelCommandContext;
        PlayerModel = playerModel;
        AbilityAnimationQueue = abilityAnimationQueue;
        CustomGrid = customGrid;
        var battleConfig = CreateBattleConfig();
        SetupFilters(battleConfig);
        return PrepareBattle(battleConfig, modelCommandContext.AnalyticsManager);
    }

    public abstract IBattleTeamSelectionModel? GetBattleTeam();

    public abstract BattleModel PrepareBattle(IBattleConfig battleConfig, IAnalyticsManager analytics);

    /// <summary>The mode's own rules for the damage of gems.</summary>
    public virtual IEnumerable<IDamageFilter> GetGemCascadeDamageFilters() => [];

    /// <summary>The mode's own rules for the damage that the player's characters take.</summary>
    public virtual IEnumerable<IDamageFilter> GetEnemyAttackDamageFilters() => [];

    public virtual IEnumerable<IEntityModelFilter<CharacterBattleModel>> GetCharacterFilters() => [];

    public virtual IEnumerable<EnvironmentAbilityDefinition> GetEnvironmentAbilityDefinitions() => [];

    /// <summary>A battle that cannot be had leaves no half of itself behind.</summary>
    public static BattleModel CreateAndInitBattleModel(ModelCommandContext context, IBattleConfig battleConfig)
    {
        battleConfig.ThrowIfInvalid();
        var battle = context.ModelService.Create<BattleModel>();
        try
        {
            return battle.Init(battleConfig);
        }
        catch
        {
            context.ModelService.Delete(battle);
            throw;
        }
    }

    public BattleConfig CreateBattleConfig()
    {
        var configProvider = ModelCommandContext.GetConfigProvider();
        var enemyProvider = ModelCommandContext.GetEnemyProvider();
        var mission = PlayerModel.CurrentMission;
        var level = mission.BattleLevelInstance ?? throw new InvalidOperationException("levelInstance is null");
        var multipliers = new CombatMultiplierProvider(configProvider);
        AbilityAnimationQueue ??= new NoopAbilityAnimationQueue();
        var team = GetBattleTeam()
            ?? throw new InvalidOperationException($"Received null battle team from {GetType().Name}.{nameof(GetBattleTeam)}()");

        var analytics = ModelCommandContext.AnalyticsManager;
        level.InitEnragingController(team.AverageTeamLevel, analytics);
        var turnLimit = level.IsEnragingBattle
            ? unchecked((int)configProvider.GetConfig<long>("K3V.EnrageBattles.MaxTurnsLimit"))
            : NoTurnLimit;
        return new BattleConfig(
            new RandomModel(ModelCommandContext.Time),
            [.. team.Characters],
            level,
            PlayerModel.AbilityDefinitionProvider,
            multipliers,
            enemyProvider,
            AbilityAnimationQueue,
            configProvider,
            mission.EnemyGridState,
            analytics,
            timer: null,
            configProvider.GetConfig<bool>("K3V.PiercingProjectilesExtraWideCollider"),
            turnLimit)
        {
            CustomGridData = CustomGrid,
            Logger = ModelCommandContext.BroxContext.LoggingService,
        };
    }

    public void SetupFilters(BattleConfig battleConfig)
    {
        foreach (var filter in GetDefaultGemCascadeFilters(battleConfig))
            battleConfig.WithCascadeDamageFilter(filter);
        foreach (var filter in GetGemCascadeDamageFilters())
            battleConfig.WithCascadeDamageFilter(filter);
        foreach (var filter in GetDefaultEnemyAttackFilters(battleConfig))
            battleConfig.WithEnemyDamageFilter(filter);
        foreach (var filter in GetEnemyAttackDamageFilters())
            battleConfig.WithEnemyDirectAttackDamageFilter(filter);
        foreach (var filter in GetDefaultAbilityFilters(battleConfig))
            battleConfig.WithAbilityDamageFilter(filter);
        foreach (var filter in GetCharacterFilters())
            battleConfig.WithCharacterFilter(filter);
        foreach (var definition in GetEnvironmentAbilityDefinitions())
            battleConfig.WithEnvironmentAbilityDefinition(definition);
        foreach (var filter in GetDefaultEnragingEnemyOutgoingDamageFilters(battleConfig))
            battleConfig.WithEnemyDirectAttackDamageFilter(filter);
    }
}
