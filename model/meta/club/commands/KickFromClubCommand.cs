namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>The leader sends somebody away.</summary>
public sealed class KickFromClubCommand(PlayerModel player, Guid kickedPlayerId) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty] Guid _kickedPlayerId = kickedPlayerId;

    public KickFromClubCommand() : this(null!, default) { }

    public override void Execute(ModelCommandContext context) =>
        context.PublishCommand(_player!.Ref!.ClubId, new KickFromClubSharedCommand(_kickedPlayerId, context.Time));
}

/// <summary>Takes a member out of the club, and tells those who stay.</summary>
public sealed class KickFromClubSharedCommand : GroupSharedCommand
{
    [JsonProperty] Guid _kickedId;

    /// <summary>Game services ask for it by this name.</summary>
    [JsonProperty("_time")] long OwnTime { get => Time; set => Time = value; }

    public KickFromClubSharedCommand() { }

    public KickFromClubSharedCommand(Guid kickedId, long time) : base(time)
    {
        if (kickedId == Guid.Empty) throw new ArgumentNullException(nameof(kickedId));
        if (time < 0) throw new ArgumentException("time cannot be negative", nameof(time));
        _kickedId = kickedId;
    }

    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        var handlerId = club.GetNotificationHandlerId(_kickedId); // afterwards the member is gone
        var report = ClubSharedModelAnalytics.CreateKickReport(context, _kickedId, Time);
        var result = club.Kick(context.SenderId, _kickedId);
        if (result == MembershipResult.Succeeded)
        {
            context.PublishMessage(club.ChatBrokerId, new ClubKickNotificationSharedMessage(Time, _kickedId));
            context.SendTrustedCommand(report, sendEverybodyOnline: false);
        }
        HandleActionResult(club, MembershipAction.Kick, result, handlerId, context);
    }
}
