namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Ends the battle at once, as a developer wants it to end.</summary>
public sealed class EndBattleCommand : DeveloperCommand
{
    [JsonProperty]
    EndCondition _condition;

    public EndBattleCommand()
    {
    }

    public EndBattleCommand(PlayerModel player, EndCondition condition) : base(player) => _condition = condition;

    public override void Execute(ModelCommandContext context)
    {
        if (_condition == EndCondition.Victory) SendEverybodyAway((IReadWriteEnemyGrid)Battle.EnemyGrid);
        Battle.TurnOperationOrder.End(_condition);
    }

    /// <summary>Tasks and errands count who has fallen, those of the later waves included.</summary>
    static void SendEverybodyAway(IReadWriteEnemyGrid enemies)
    {
        for (var wave = enemies.CurrentWaveIndex; wave < enemies.TotalWaves && !enemies.Halted; wave++)
        {
            enemies.RemoveAllEnemies();
            enemies.TryClearCurrentWave();
        }
    }
}

/// <summary>Charges the abilities of all heroes who stand.</summary>
public sealed class FillManaCommand : DeveloperCommand
{
    public FillManaCommand()
    {
    }

    public FillManaCommand(PlayerModel player) : base(player)
    {
    }

    /// <summary>Gets what there is to show.</summary>
    [JsonIgnore]
    public Action<PartialQueueRange>? OnDone { get; init; }

    public override void Execute(ModelCommandContext context)
    {
        var queue = Battle.AbilitySystem.AnimationQueue;
        var before = queue.PendingAnimationsCount;
        foreach (var hero in Battle.BattleTeam.Models.Where(hero => hero.IsAlive)) queue.Enqueue(hero.AlterMana(hero.MaxMana, alteredByEffect: true));
        OnDone?.Invoke(new(before, queue.PendingAnimationsCount));
    }
}

/// <summary>Sends the present enemies away and lets the next ones come.</summary>
public sealed class NextWaveCommand : DeveloperCommand
{
    public NextWaveCommand()
    {
    }

    public NextWaveCommand(PlayerModel player) : base(player)
    {
    }

    /// <inheritdoc cref="FillManaCommand.OnDone"/>
    [JsonIgnore]
    public Action<PartialQueueRange>? OnDone { get; init; }

    public override void Execute(ModelCommandContext context)
    {
        var queue = Battle.AbilitySystem.AnimationQueue;
        var before = queue.PendingAnimationsCount;
        var enemies = (IReadWriteEnemyGrid)Battle.EnemyGrid;
        enemies.RemoveAllEnemies();
        enemies.TryClearCurrentWave();
        OnDone?.Invoke(new(before, queue.PendingAnimationsCount));
    }
}

/// <summary>Puts any battle of the content in the place of the mission that the player has reached, or elsewhere.</summary>
public sealed class PrepareLevelCommand : DeveloperCommand
{
    [JsonProperty]
    string _level = "";

    [JsonProperty]
    string? _place;

    public PrepareLevelCommand()
    {
    }

    /// <param name="place">The template that the battle stands in; none: that of the mission.</param>
    public PrepareLevelCommand(PlayerModel player, string level, string? place = null) : base(player) => (_level, _place) = (level, place);

    public override void Execute(ModelCommandContext context)
    {
        var mission = context.GetStoryProvider().GetMissionDefinition(Player.StoryProgressModel.SelectedDifficultyProgress.CurrentMissionId);
        Player.CurrentMission.Initialize(
            mission.Id, GameplayMode.Story, context.GetBattleDataProvider().GetBattleLevelDefinition(_level).Clone(), context.ContentManager, mission.MissionReward,
            context.ModelService, _place ?? mission.BattleBackgroundPrefab, mission.MusicId, Player.Seed, Player.GachaModel, Player.AvailabilityResolver);
    }
}
