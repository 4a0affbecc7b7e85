namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Tells the player's club that the player is there.</summary>
public sealed class UpdateClubMemberActivityCommand(PlayerModel player) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();

    public UpdateClubMemberActivityCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) => context.PublishCommand(
        _player!.Ref!.ClubId, new UpdateClubMemberActivitySharedCommand(context.PublicId, context.Time));
}
