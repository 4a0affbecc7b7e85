namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Gives the loaded items of the main inventory back what is not saved with them.</summary>
public sealed class InitializeInventoryItemsCommand(PlayerModel player) : ModelCommand
{
    [JsonProperty("Player")] ModelRef<PlayerModel>? _player = player?.ToRef();

    public InitializeInventoryItemsCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _player?.Ref ?? throw new InvalidOperationException("Player reference is null.");
        if (player.BrenmoorHeroModel is not { IsOnBrenmoorHeroTrack: true })
            player.GamingTable.RefreshEffectiveLevel(
                player.MainInventory, context.ContentManager.GetCharacterUpgradeProvider());
        InventoryRehydration.RehydrateItems(
            player.MainInventory, player.CreateCharacterUpgradeProvider(context.ContentManager), context.GetGameData());
    }
}
