namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>The player's club is gone: there is nobody left to say goodbye to.</summary>
public sealed class ForgetClubCommand : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player;

    public ForgetClubCommand() { }

    public ForgetClubCommand(PlayerModel player) => _player = player.ToRef();

    public override void Execute(ModelCommandContext context) => _player!.Ref!.ClubId = Guid.Empty;
}
