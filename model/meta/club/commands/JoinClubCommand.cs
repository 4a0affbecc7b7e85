namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>Lets the player into a club that has room, or makes the player remember the club that takes them for a member already.</summary>
public sealed class JoinClubCommand(PlayerModel player, Guid clubId) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty] Guid _clubId = clubId;

    public JoinClubCommand() : this(null!, default) { }

    public override void Execute(ModelCommandContext context) => context.PublishCommand(_clubId, new JoinGroupSharedCommand(
        new(context.PublicId, Guid.Empty), ClubSharedModel.MaxMembers, _player!.Ref!, context.Time));
}
