namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>The player leaves a club.</summary>
public sealed class LeaveClubCommand(PlayerModel player, Guid clubId) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty] Guid _clubId = clubId;

    public LeaveClubCommand() : this(null!, default) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _player!.Ref!;
        if (player.ClubId == _clubId) player.ClubId = Guid.Empty;
        context.PublishCommand(_clubId, new LeaveGroupSharedCommand(context.Time));
        context.AnalyticsManager.Analytics.RecordField("clubId", _clubId);
    }
}
