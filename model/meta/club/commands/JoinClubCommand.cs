namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>Lets the player into a club that has room, or makes the player remember the club that takes them for a member already.</summary>
public sealed class JoinClubCommand : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player;
    [JsonProperty] Guid _clubId;

    public JoinClubCommand() { }

    public JoinClubCommand(PlayerModel player, Guid clubId)
    {
        _player = player.ToRef();
        _clubId = clubId;
    }

    public override void Execute(ModelCommandContext context) => context.PublishCommand(_clubId, new JoinGroupSharedCommand(
        new(context.PublicId, Guid.Empty), ClubSharedModel.MaxMembers, _player!.Ref!, context.Time));
}
