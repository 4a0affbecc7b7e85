namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

/// <summary>
/// The mission that the player is about to fight or has just fought, in any mode. A loaded mission can be looked at, but
/// only <see cref="Initialize"/> makes one that can be fought and claimed.
/// </summary>
public sealed class CurrentMissionModel : Model, IViewModel, IInitializeCurrentMission, IConcludedMissionModel
{
    const string MaxEnragesKey = "K3V.EnrageBattles.MaxEnragesPerDamage";
    const string SummonedDamageKey = "K3V.EnrageBattles.SummonedEnemyEnrageDamageMultiplier";

    readonly HashSet<EnemyInstanceDefinition> _uniqueEnemies = [];
    BattleLevelInstance? _levelInstance;
    bool _initialized;

    public string? Id { get; set; }

    public string? MusicId { get; set; }

    public GameplayMode GameplayMode { get; set; }

    /// <summary>What a victory brings, with all loot drops opened.</summary>
    public InventoryItemCollection? Rewards { get; set; }

    /// <summary>The same with its loot drops closed, to show before the battle.</summary>
    public InventoryItemCollection? PreviewRewards { get; set; }

    public bool Claimed { get; set; }

    /// <summary>Somebody came with the victory. Ask <see cref="PlayerModel.HasHeroesToMeet"/> whether the player has been shown them.</summary>
    public bool HasHeroesToMeet { get; set; }

    /// <summary>Under this name the player remembers them. No two victories share the id of what they bring.</summary>
    public string HeroesWonId => $"HeroesWon{Rewards?.RefId}";

    public EnemyGridState? EnemyGridState { get; set; }

    public BattleLevelDefinition? BattleLevelDefinition { get; set; }

    public EndResult? Result { get; set; }

    public string? BattleBackgroundPrefab { get; set; }

    public string? BattleTransitionPopup { get; set; }

    public string? DifficultyId { get; set; }

    /// <summary>Null in a loaded mission.</summary>
    public BattleLevelInstance? BattleLevelInstance => _levelInstance;

    [JsonIgnore]
    public IReadOnlyList<IReadOnlyList<EnemyInstanceDefinition>> EnemyWaves => _levelInstance?.EnemyWaves ?? [];

    public int EnemyWaveCount => EnemyWaves.Count;

    [JsonIgnore]
    public IReadOnlySet<EnemyInstanceDefinition> UniqueEnemies => _uniqueEnemies;

    [JsonIgnore]
    public IEnumerable<FactionViewModel> UniqueFactions =>
        _uniqueEnemies.Select(enemy => enemy.Faction).Distinct().Select(faction => new FactionViewModel(faction, false));

    public bool IsClubBossGameMode => GameplayMode == GameplayMode.ClubBoss;

    public EndCondition ResultState => Result?.EndCondition ?? EndCondition.None;

    public bool IsBattleEnded => ResultState != EndCondition.None;

    public bool IsClaimable => !Claimed && ResultState == EndCondition.Victory;

    /// <summary>Attack and health of an average wave, counting only enemies that attack.</summary>
    public int EnemyPower => EnemyWaveCount == 0
        ? 0
        : AttackingEnemies.Sum(enemy => (int)enemy.MaxAttack + (int)enemy.MaxHealth) / EnemyWaveCount;

    public int EnemyAvgLevel => AttackingEnemies.ToList() is { Count: > 0 } enemies
        ? enemies.Sum(enemy => enemy.Level) / enemies.Count
        : 1;

    IEnumerable<EnemyInstanceDefinition> AttackingEnemies =>
        EnemyWaves.SelectMany(wave => wave).Where(enemy => enemy.CanAttack);

    public void Initialize(
        string id,
        GameplayMode gameplayMode,
        BattleLevelDefinition battleLevel,
        IContentManager contentManager,
        string rewards,
        IModelManager modelManager,
        string battleBackgroundPrefab,
        string? musicId,
        IRandomModelProvider lootDropRandomModel,
        IGachaModel gachaModel,
        IAvailabilityResolverModel availabilityResolver,
        string? battleTransitionPopup = null,
        EnemyGridState? enemyGridState = null,
        ILoggingService? logger = null,
        int? difficulty = null,
        string? difficultyId = null)
    {
        id.ThrowIfNullOrEmpty(nameof(id));
        battleLevel.ThrowIfInvalid();
        contentManager.ThrowIfNull(nameof(contentManager));
        modelManager.ThrowIfNull(nameof(modelManager));
        battleBackgroundPrefab.ThrowIfNullOrEmpty(nameof(battleBackgroundPrefab));

        // Everything that content can spoil comes before the first change; opening the loot drops counts missed pulls.
        var enrageModel = CreateEnrageModel(battleLevel, contentManager, availabilityResolver, logger);
        var level = new BattleLevelInstance(battleLevel, contentManager.GetEnemyProvider(), id, enrageModel, difficulty);
        var previewRewards = InventoryParser.CreateLocalOnlyInventoryFromString(rewards, contentManager, null);
        var opener = new LootDropOpener(
            gachaModel, lootDropRandomModel.GenerateHashRandom(id), autoSaveMissedPulls: true, availabilityResolver);
        Rewards = InventoryParser.CreateInventoryFromString(rewards, contentManager, modelManager, opener);
        PreviewRewards = previewRewards;

        Id = id;
        MusicId = musicId;
        BattleLevelDefinition = battleLevel;
        GameplayMode = gameplayMode;
        EnemyGridState = enemyGridState;
        BattleBackgroundPrefab = battleBackgroundPrefab;
        BattleTransitionPopup = battleTransitionPopup;
        DifficultyId = difficultyId;
        _levelInstance = level;
        _uniqueEnemies.Clear();
        _uniqueEnemies.UnionWith(level.EnemyWaves.SelectMany(wave => wave));
        Result = null;
        Claimed = HasHeroesToMeet = false;
        _initialized = true;
    }

    public void SetBattleResult(EndResult result)
    {
        if (Result is not null) throw new InvalidOperationException($"Mission has result already set: {result}");
        Result = result;
    }

    /// <summary>Marks the mission claimed and returns what is to be handed out.</summary>
    public InventoryItemCollection ClaimReward()
    {
        var rewards = GetClaimableReward();
        Claimed = true;
        HasHeroesToMeet = rewards.Characters.Any();
        return rewards;
    }

    /// <summary>What can be claimed now; fails when nothing can.</summary>
    public InventoryItemCollection GetClaimableReward()
    {
        if (!_initialized)
            throw new InvalidOperationException($"Can't claim rewards from mission that wasn't initialized. Id {Id}");
        if (Claimed) throw new InvalidOperationException($"Current mission with id {Id} is already claimed.");
        if (ResultState != EndCondition.Victory)
            throw new InvalidOperationException(
                $"Trying to claim current mission with id {Id} but result state was {ResultState}");
        return Rewards!;
    }

    static EnrageModel? CreateEnrageModel(
        BattleLevelDefinition battleLevel,
        IContentManager contentManager,
        IFeatureUnlockResolver availabilityResolver,
        ILoggingService? logger)
    {
        if (!battleLevel.IsEnragingBattle || !availabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.EnragingBattles))
            return null;
        var config = contentManager.GetConfigProvider();
        return new EnrageModel((int)config.GetConfig<long>(MaxEnragesKey), config.GetConfig<FixedPoint>(SummonedDamageKey), logger);
    }
}
