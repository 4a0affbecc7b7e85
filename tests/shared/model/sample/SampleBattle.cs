namespace Corvel.Tests;

/// <summary>One battle of the sample world, played by the automatic player through the same commands as a player's touches.</summary>
sealed class SampleBattle
{
    static readonly BattleLevelInstance s_level = new(SampleContent.Level, SampleContent.Enemies, "Forest", null, null);

    readonly ModelCommandContext context = new(Guid.Empty, null!, null!, null!, null!, null!, null!);

    /// <param name="seed">The time at which the battle is prepared, from which all its chance comes.</param>
    /// <param name="enemies">The enemies that an earlier battle left; null for a fresh board.</param>
    /// <param name="abilities">In place of those of the sample world.</param>
    public SampleBattle(
        ICharacterItem[] team, long seed, IAbilityAnimationQueue? queue = null, EnemyGridState? enemies = null, int turnLimit = -1,
        IAbilityDefinitionProvider? abilities = null)
    {
        var config = new BattleConfig(
            new RandomModel(seed), team, s_level, abilities ?? SampleContent.Abilities, new CombatMultiplierProvider(SampleContent.Settings),
            SampleContent.Enemies, queue ?? new NoopAbilityAnimationQueue(), SampleContent.Settings, enemies, null, null, false,
            turnLimit);
        AddRules(config);
        Model = new BattleModel { RefId = 1 }.Init(config);
        Player = new AutoBattler(Model, new CommandPlayer(Model, Execute), new RandomModel(seed), SilentLog.Instance, default);
    }

    public BattleModel Model { get; }

    public AutoBattler Player { get; }

    /// <summary>A hash of all that chance and blows have left, the same on every machine.</summary>
    public ulong State => new StateHash().Add(Model).Value;

    /// <summary>Plays until one side is gone.</summary>
    public EndCondition Play()
    {
        Execute(new StartBattleCommand(Model));
        while (Player.NextMove())
        {
        }
        return Model.EndResult!.EndCondition;
    }

    /// <summary>The rules of every battle and three relics: one for gems, one for heroes, one with an ability.</summary>
    static void AddRules(BattleConfig config)
    {
        foreach (var filter in CreateBattleBase.GetDefaultGemCascadeFilters(config))
            config.WithCascadeDamageFilter(filter);
        foreach (var filter in CreateBattleBase.GetDefaultEnemyAttackFilters(config))
            config.WithEnemyDamageFilter(filter);
        foreach (var filter in CreateBattleBase.GetDefaultAbilityFilters(config))
            config.WithAbilityDamageFilter(filter);
        config
            .WithCascadeDamageFilter(new DamageStatExpressionFilter("CascadeNumber > 1", DamageStat.BaseDamage, "BaseDamage * 1.1"))
            .WithCharacterFilter(new EntityModelExpressionFilter<CharacterBattleModel>(
                "Faction == FactionColor.B", EntityStat.Attack, "Attack * 1.2"))
            .WithEnvironmentAbilityDefinition(new EnvironmentAbilityDefinition("Bell"));
    }

    void Execute(ModelCommand command) => command.Execute(context);

    sealed class SilentLog : ILoggingService
    {
        public static readonly SilentLog Instance = new();

        public void Trace(LogEntryDelegate entry)
        {
        }

        public void Debug(LogEntryDelegate entry)
        {
        }

        public void Info(LogEntryDelegate entry)
        {
        }

        public void Warn(LogEntryDelegate entry)
        {
        }

        public void Error(LogEntryDelegate entry)
        {
        }

        public void Fatal(LogEntryDelegate entry)
        {
        }
    }
}
