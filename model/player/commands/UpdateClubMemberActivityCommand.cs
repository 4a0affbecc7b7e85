namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Tells the player's club that the player is there.</summary>
public sealed class UpdateClubMemberActivityCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<PlayerModel>? _player;

    public UpdateClubMemberActivityCommand()
    {
    }

    public UpdateClubMemberActivityCommand(PlayerModel player) => _player = player.ToRef();

    public override void Execute(ModelCommandContext context) => context.PublishCommand(
        _player!.Ref!.ClubId, new UpdateClubMemberActivitySharedCommand(context.PublicId, context.Time));
}
