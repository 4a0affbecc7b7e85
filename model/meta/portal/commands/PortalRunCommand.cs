namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>A command about the player's portal run.</summary>
public abstract class PortalRunCommand(PlayerModel player) : ModelCommand
{
    [JsonProperty("Player")] ModelRef<PlayerModel>? _player = player?.ToRef();

    protected PortalRunCommand() : this(null!) { }

    protected PlayerModel Player => _player.GetRequired();

    protected PlayerModel? FindPlayer() => _player?.Ref;

    /// <summary>The end of the stage lies behind the player, and the run is not over.</summary>
    protected static PortalStageNode GetCompletedStage(PortalModel run)
    {
        run.StartWorkflows();
        run.Update();
        return run.GetCurrentNode() is { IsCompleted: true } stage && !run.IsPortalCompleted
            ? stage
            : throw new InvalidOperationException("Current stage is not completed!");
    }

    /// <summary>A relic never joins like a hero, nor the other way round.</summary>
    protected static void TakeOption(PortalModel run, int index, PortalRewardOptionType type, ModelCommandContext context)
    {
        if (index < 0 || index >= run.GetOptionCount())
            throw new InvalidOperationException($"No option with index {index} available max {run.GetOptionCount()}");
        if (run.GetOption(index).Type != type) throw new InvalidOperationException($"Option {index} is no {type}");
        run.SelectOption(index, context);
    }

    /// <summary>The chest at the end of a stage, opened and not yet handed out.</summary>
    internal static InventoryItemCollection OpenChest(ModelCommandContext context, PlayerModel player, PortalStageNode stage)
    {
        var opener = new LootDropOpener(
            player.GachaModel,
            player.Seed.GenerateRandom(SeedCategoryType.PortalRewards, ClaimGenericRewardsCommand.SeedId),
            autoSaveMissedPulls: true,
            player.AvailabilityResolver);
        return PortalRewardBuilder.GetPortalRewardCollection(
            context.ContentManager, stage.Stage, PortalBattleType.Chest, opener, player, context.ModelService);
    }
}
