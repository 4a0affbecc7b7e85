namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>The player has seen how the last boss ended and which one came after it.</summary>
public sealed class SetPlayerPreviousBossIdCommand(PlayerModel player) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();

    public SetPlayerPreviousBossIdCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) =>
        context.PublishCommand(_player.GetRequired().ClubId, new SetPlayerPreviousBossIdSharedCommand(context.PublicId));
}

public sealed class SetPlayerPreviousBossIdSharedCommand(Guid playerPublicId) : SharedCommand
{
    [JsonProperty] Guid _playerPublicId = playerPublicId;

    public SetPlayerPreviousBossIdSharedCommand() : this(default) { }

    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        if (_playerPublicId == context.SenderId && club.HasMember(_playerPublicId) && club.Boss?.Status is { } status)
            club.GetMember(_playerPublicId).PreviousBossFought = status.Id;
    }
}
