namespace Corvel.Model.Club.Boss;

using Newtonsoft.Json;

/// <summary>Prepares the player's next battle against the boss of the club, and tells the club.</summary>
public sealed class StartClubBossBattleCommand : ModelCommand
{
    const string AttemptsKey = "ClubBoss.NumberOfAttempts";

    [JsonProperty] ModelRef<PlayerModel>? _playerModel;
    [JsonProperty] ClubBossDefinition? _bossDefinition;
    [JsonProperty] long _bossCurrentHealth;
    [JsonProperty] ModelRef<CurrentMissionModel>? _currentMission;

    [JsonProperty("MissionDependencyProvider")]
    [JsonConverter(typeof(AsTypeJsonConverter<ClubBossBattleCreator>))]
    IBossBattleCreator? _missionDependencyProvider;

    public StartClubBossBattleCommand() { }

    public StartClubBossBattleCommand(
        PlayerModel playerModel,
        CurrentMissionModel currentMission,
        IBossBattleCreator missionDependencyProvider,
        ClubBossDefinition bossDefinition,
        long bossCurrentHealth)
    {
        missionDependencyProvider.ThrowIfNull(nameof(missionDependencyProvider));
        bossDefinition.ThrowIfNull(nameof(bossDefinition));
        _playerModel = playerModel.ToRef();
        _currentMission = currentMission.ToRef();
        _missionDependencyProvider = missionDependencyProvider;
        _bossDefinition = bossDefinition;
        _bossCurrentHealth = bossCurrentHealth;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var boss = _bossDefinition!;
        var enemy = context.GetEnemyProvider().GetDefinition(boss.BossDefinitionId!);
        var battle = _missionDependencyProvider!;
        var attempts = (int)context.GetConfigProvider().GetConfig<long>(AttemptsKey);
        _currentMission.GetRequired().Initialize(
            $"ClubBoss-{enemy.Id}",
            GameplayMode.ClubBoss,
            battle.GetLevelDefinition(enemy),
            context.ContentManager,
            battle.GetBattleRewards(),
            context.ModelService,
            boss.BackgroundDefinition!,
            boss.MusicId,
            player.Seed,
            player.GachaModel,
            player.AvailabilityResolver,
            enemyGridState: battle.GetGridState(enemy, _bossCurrentHealth));
        player.TeamSelection.TryInitializeBattleTeam(context, InventoryItemScope.Global, BattleTeamKeys.ClubBossModeKey);
        context.PublishCommand(player.ClubId, new StartClubBossBattleSharedCommand(player, attempts, boss, context.Time));
    }
}

/// <summary>Enters the sender among those who fight the club's boss, and binds the sender to this club until it is over.</summary>
public sealed class StartClubBossBattleSharedCommand : SharedCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel;

    /// <summary>Services may want to know it. The screens refuse whoever has no try left.</summary>
    [JsonProperty] int _maxAttemptCount;
    [JsonProperty] ClubBossDefinition? _bossDefinition;
    [JsonProperty] long _currentTime;

    public StartClubBossBattleSharedCommand() { }

    public StartClubBossBattleSharedCommand(
        PlayerModel playerModelRef, int maxAttemptCount, ClubBossDefinition bossDefinition, long currentTime)
    {
        bossDefinition.ThrowIfNull(nameof(bossDefinition));
        maxAttemptCount.ThrowIfNotPositive(nameof(maxAttemptCount));
        currentTime.ThrowIfNotPositive(nameof(currentTime));
        _playerModel = playerModelRef.ToRef();
        _maxAttemptCount = maxAttemptCount;
        _bossDefinition = bossDefinition;
        _currentTime = currentTime;
    }

    public override void Execute(SharedCommandContext context)
    {
        var boss = ((ClubSharedModel)context.SharedModel).GetRequiredBoss();
        var (expected, actual) = (_bossDefinition!, boss.BossDefinition!);
        if (expected.Id != actual.Id)
            throw new InvalidOperationException(
                $"Provided boss Id {expected.Id} doesn't match the actual boss id {actual.Id}");
        if (expected.BossDefinitionId != actual.BossDefinitionId)
            throw new InvalidOperationException(
                $"Provided boss definition Id {expected.BossDefinitionId} doesn't match the actual boss id {actual.BossDefinitionId}");

        boss.StartBattle(context.SenderId);
        var timeLeft = System.Math.Max(boss.BossTimer!.TimeLeft(_currentTime), 0);
        context.SendTrustedCommand(
            new CreateClubBossBattleTokenTrustedCommand(_playerModel!, _currentTime, timeLeft), sendEverybodyOnline: false);
    }
}

/// <summary>Gives the player the token of the club, unless one still holds.</summary>
public sealed class CreateClubBossBattleTokenTrustedCommand : TrustedCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel;
    [JsonProperty] long _currentTime;
    [JsonProperty] long _clubBossTimeLeft;

    public CreateClubBossBattleTokenTrustedCommand() { }

    public CreateClubBossBattleTokenTrustedCommand(ModelRef<PlayerModel> playerModelRef, long currentTime, long clubBossTimeLeft)
    {
        ArgumentNullException.ThrowIfNull(playerModelRef);
        currentTime.ThrowIfNegative(nameof(currentTime));
        clubBossTimeLeft.ThrowIfNegative(nameof(clubBossTimeLeft));
        _playerModel = playerModelRef;
        _currentTime = currentTime;
        _clubBossTimeLeft = clubBossTimeLeft;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        if (player.ClubBossBattleToken is not { } token || token.TimerHasExpired(_currentTime))
            player.ClubBossBattleToken = new(player.ClubId, _currentTime, _clubBossTimeLeft);
    }
}
