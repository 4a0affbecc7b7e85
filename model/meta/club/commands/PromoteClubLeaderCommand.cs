namespace Corvel.Model.Club.Commands;

using Newtonsoft.Json;

/// <summary>The leader hands the lead on.</summary>
public sealed class PromoteClubLeaderCommand(Guid club, Guid newLeader) : ModelCommand
{
    [JsonProperty] Guid _club = club;
    [JsonProperty] Guid _newLeader = newLeader;

    public PromoteClubLeaderCommand() : this(default, default) { }

    public override void Execute(ModelCommandContext context) =>
        context.PublishCommand(_club, new PromoteToClubLeaderSharedCommand(context.Time, _newLeader));
}

public sealed class PromoteToClubLeaderSharedCommand(long currentTime, Guid newLeader) : GroupSharedCommand(currentTime)
{
    [JsonProperty] Guid _newLeader = newLeader;

    /// <summary>Game services ask for it by this name.</summary>
    [JsonProperty("_currentTime")] long OwnTime { get => Time; set => Time = value; }

    public PromoteToClubLeaderSharedCommand() : this(0, default) { }

    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        var result = Promote(club, context);
        HandleActionResult(club, MembershipAction.ChangeRole, result, club.GetNotificationHandlerId(_newLeader), context);
    }

    MembershipResult Promote(ClubSharedModel club, SharedCommandContext context)
    {
        if (!club.CanEdit(context.SenderId) || context.SenderId == _newLeader) return MembershipResult.Unauthorized;
        // The leader steps down only for somebody who is there to take over.
        return club.HasMember(_newLeader) ? LeaderChange.Execute(context, club, _newLeader, Time) : MembershipResult.NotMember;
    }
}
