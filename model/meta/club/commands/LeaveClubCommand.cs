namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>The player leaves a club.</summary>
public sealed class LeaveClubCommand : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player;
    [JsonProperty] Guid _clubId;

    public LeaveClubCommand() { }

    public LeaveClubCommand(PlayerModel player, Guid clubId)
    {
        _player = player.ToRef();
        _clubId = clubId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _player!.Ref!;
        if (player.ClubId == _clubId) player.ClubId = Guid.Empty;
        context.PublishCommand(_clubId, new LeaveGroupSharedCommand(context.Time));
        context.AnalyticsManager.Analytics.RecordField("clubId", _clubId);
    }
}
