namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>The player's club is gone: there is nobody left to say goodbye to.</summary>
public sealed class ForgetClubCommand(PlayerModel player) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();

    public ForgetClubCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) => _player!.Ref!.ClubId = Guid.Empty;
}
