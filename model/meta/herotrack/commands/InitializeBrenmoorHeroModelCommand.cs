/*
 * Creates the track through the model service and attaches it to the player, and refuses to do so
 * when the player already has one.
 */
namespace Corvel.Model.BrenmoorHero;

using Newtonsoft.Json;

/// <summary>Prepares the track for a player who has never seen it.</summary>
public sealed class InitializeBrenmoorHeroModelCommand(PlayerModel playerModel) : ModelCommand
{
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public InitializeBrenmoorHeroModelCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        // Throwing here keeps a second run from replacing a track that already holds progress.
        if (player.BrenmoorHeroModel is not null)
            throw new InvalidOperationException("BrenmoorHeroModel is already created.");
        var track = context.ModelService.Create<BrenmoorHeroModel>();
        // The dependencies are set before the assignment, so the player does not hold a track that
        // lacks them.
        track.InitializeNonSerializedDependencies(context);
        player.BrenmoorHeroModel = track;
    }
}
