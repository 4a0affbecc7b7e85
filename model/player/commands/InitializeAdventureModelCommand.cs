namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Gives the player a place for adventure campaigns once the feature is on.</summary>
public sealed class InitializeAdventureModelCommand(PlayerModel player) : ModelCommand
{
    [JsonProperty("Player")] ModelRef<PlayerModel>? _playerModelRef = player?.ToRef();

    public InitializeAdventureModelCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModelRef!.Ref!;
        if (!player.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.Adventure))
            throw new InvalidOperationException("Trying to initialize AdventureModel, but the feature is disabled.");
        player.AdventureModel ??= context.ModelService.Create<AdventureModel>();
    }
}
