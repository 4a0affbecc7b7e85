namespace Corvel.Model.ResourceGenerator;

using Newtonsoft.Json;

/// <summary>The player empties a generator.</summary>
public sealed class ClaimResourceGeneratorRewardsCommand(
    PlayerModel player, string generatorName, IEventRuleBrokerModel eventRuleBroker) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty] string _generatorName = generatorName;
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBroker = eventRuleBroker?.ToRef();

    public ClaimResourceGeneratorRewardsCommand() : this(null!, "", null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _player.GetRequired();
        var events = _eventRuleBroker.GetRequired();
        var generator = player.ResourceGenerator.GetGenerator(_generatorName) ?? throw new InvalidOperationException(
            "Trying to claim reward from non existent generator with name " + _generatorName);
        player.MainInventory.CommitTransaction(generator.ClaimRewards(
            context.Time, context.ContentManager, player.Seed, player.GachaModel, context.ModelService, player.AvailabilityResolver));
        player.Seed.IncrementSeed(SeedCategoryType.BasicResourceGeneratorRewards, ResourceGeneratorInstance.RewardSeedId);
        events.EnterGameEventEntries([new GameEventEntry(GameEvent.GeneratorClaimRewards, 1)]);
    }
}
