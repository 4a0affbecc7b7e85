namespace Corvel.Model.BrenmoorHero;

using Newtonsoft.Json;

/// <summary>Prepares the track for a player who has never seen it.</summary>
public sealed class InitializeBrenmoorHeroModelCommand : ModelCommand
{
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel;

    public InitializeBrenmoorHeroModelCommand() { }

    public InitializeBrenmoorHeroModelCommand(PlayerModel playerModel) => _playerModel = playerModel.ToRef();

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        if (player.BrenmoorHeroModel is not null)
            throw new InvalidOperationException("BrenmoorHeroModel is already created.");
        var track = context.ModelService.Create<BrenmoorHeroModel>();
        track.InitializeNonSerializedDependencies(context);
        player.BrenmoorHeroModel = track;
    }
}
