namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Gives the loaded items that wait to be collected back what is not saved with them.</summary>
public sealed class InitializeRewardsCommand(PlayerModel playerModel) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public InitializeRewardsCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel!.Ref!;
        InventoryRehydration.RehydrateItems(
            player.Rewards!, player.CreateCharacterUpgradeProvider(context.ContentManager), context.GetGameData());
    }
}
