namespace Corvel.Model.ResourceGenerator;

using Newtonsoft.Json;

/// <summary>The player empties a generator.</summary>
public sealed class ClaimResourceGeneratorRewardsCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<PlayerModel>? _player;

    [JsonProperty]
    string _generatorName = "";

    [JsonProperty]
    ModelRef<IEventRuleBrokerModel>? _eventRuleBroker;

    public ClaimResourceGeneratorRewardsCommand()
    {
    }

    public ClaimResourceGeneratorRewardsCommand(
        PlayerModel player, string generatorName, IEventRuleBrokerModel eventRuleBroker)
    {
        _player = player.ToRef();
        _generatorName = generatorName;
        _eventRuleBroker = eventRuleBroker.ToRef();
    }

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
