namespace Corvel.Tests;

/// <summary>One battle, played to its end by the automatic player.</summary>
sealed class MissionBattle : IAutoBattleConnector
{
    /// <summary>A battle that is not decided by then counts as lost.</summary>
    const int TurnLimit = 60;

    static readonly NullLogger s_log = new();

    readonly BattleModel battle;
    readonly AutoBattler player;
    readonly RandomModel chance;
    readonly StateHash course = new();

    /// <param name="foes">The enemies as another battle has left them.</param>
    /// <param name="weights">What the automatic player looks at; without them what is built in.</param>
    public MissionBattle(
        Arena arena, BattleLevelInstance level, ICharacterItem[] team, long seed, EnemyGridState? foes = null, AutoBattlerSettings weights = default)
    {
        chance = new RandomModel(seed);
        var config = new BattleConfig(
            chance, team, level, arena.Abilities, new CombatMultiplierProvider(arena.Settings), arena.Enemies, new NoopAbilityAnimationQueue(),
            arena.Settings, foes, null, null, arena.Settings.GetConfig<bool>("K3V.PiercingProjectilesExtraWideCollider"), TurnLimit);
        foreach (var filter in CreateBattleBase.GetDefaultGemCascadeFilters(config))
            config.WithCascadeDamageFilter(filter);
        foreach (var filter in CreateBattleBase.GetDefaultEnemyAttackFilters(config))
            config.WithEnemyDamageFilter(filter);
        foreach (var filter in CreateBattleBase.GetDefaultAbilityFilters(config))
            config.WithAbilityDamageFilter(filter);
        battle = new BattleModel { RefId = 1 }.Init(config);
        player = new AutoBattler(battle, this, new RandomModel(seed), s_log, weights);
    }

    public IReadWriteBattleModel Model => battle;

    public bool IsWon => battle.EndResult?.EndCondition == EndCondition.Victory;

    public int Turns => battle.TurnOperationOrder.TurnCount;

    /// <summary>Counts only those foes whom another battle has left.</summary>
    public double DamageDone => battle.BattleSummary.EnemySummaries.Sum(enemy => (double)enemy.TotalDamageTaken);

    /// <summary>What tasks hear of it.</summary>
    public GameEventEntry[] Deeds =>
        [.. battle.GemGrid.GetGemMatchEventEntries(GameplayMode.Story), new(GameEvent.CombatEnded, 1, nameof(GameplayMode.Story), (battle.EndResult?.EndCondition ?? EndCondition.Defeat).ToString())];

    /// <summary>A hash of what chance and blows have left after each move.</summary>
    public ulong Course => course.Value;

    public int HeroesAlive => battle.BattleTeam.Models.Count(hero => hero.IsAlive);

    /// <summary>For those who make their own moves.</summary>
    public MissionBattle Start()
    {
        battle.TurnOperationOrder.StartBattle();
        return this;
    }

    public MissionBattle Play()
    {
        battle.TurnOperationOrder.StartBattle();
        while (player.NextMove())
            course.Add(battle);
        return this;
    }

    /// <summary>As somebody would who swaps whatever matches.</summary>
    public MissionBattle PlayBlindly()
    {
        var hand = new RandomModel(~chance.State);
        battle.TurnOperationOrder.StartBattle();
        while (!battle.HasBattleEnded)
        {
            if (player.UseAbility()) continue;
            var swap = hand.GetRandomElement([.. new AllowedPermutationsResolver(battle.GemGrid.Grid, onlyFirst: false, null).AllowedPermutations]);
            SwapGems(swap.Tile, swap.Pair);
        }
        return this;
    }

    /// <summary>As somebody would who never touches a hero.</summary>
    public MissionBattle PlayWithGemsAlone()
    {
        battle.TurnOperationOrder.StartBattle();
        while (!battle.HasBattleEnded && player.Swap())
            course.Add(battle);
        return this;
    }

    /// <summary>As the automatic player would now.</summary>
    public void SwapAsUsual() => player.Swap();

    /// <summary>From now on other gems fall, and other heroes are hit.</summary>
    public void ChangeLuck(long seed) => chance.State = new RandomModel(seed).State;

    public SwapGemsHistory? SwapGems(GridIndex from, GridIndex to) => battle.TurnOperationOrder.SwapGems(from, to);

    public void UseCharacterAbility(CharacterBattleModel model, int characterIndex, ManualTargetSelection selectedTarget) =>
        battle.TurnOperationOrder.ExecuteCharacterAbility(characterIndex, selectedTarget);
}
