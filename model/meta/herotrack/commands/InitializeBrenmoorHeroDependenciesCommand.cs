/*
 * Restores the runtime side of a saved track: it hands over the context for the non-serialized
 * dependencies, then registers the track as a listener for amount changes in the player's main
 * inventory.
 */
namespace Corvel.Model.BrenmoorHero;

using Newtonsoft.Json;

/// <summary>Gives the track of a loaded player what is not saved with it.</summary>
public sealed class InitializeBrenmoorHeroDependenciesCommand(
    PlayerModel playerModel) : ModelCommand, IReadOnlyModelCommand
{
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    /// <summary>
    /// The null passes through the `?.` of the field initializer, so the reference stays empty
    /// until deserialization fills it.
    /// </summary>
    public InitializeBrenmoorHeroDependenciesCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var track = player.GetHeroTrack();
        track.InitializeNonSerializedDependencies(context);
        track.AddListenerToInventoryItemAmountChanged(player.MainInventory);
    }
}
