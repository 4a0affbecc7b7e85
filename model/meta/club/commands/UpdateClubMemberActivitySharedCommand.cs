namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Marks everybody in the club active who was seen within the last hour.</summary>
public sealed class UpdateClubMemberActivitySharedCommand(Guid playerId, long time) : SharedCommand
{
    public const long InactivityTresholdTimeMs = 3600000;

    [JsonProperty] Guid _playerId = playerId;
    [JsonProperty] long _time = time;

    public UpdateClubMemberActivitySharedCommand() : this(default, 0) { }

    public override void Execute(SharedCommandContext context)
    {
        _time.ThrowIfNegative(nameof(_time));
        var club = (ClubSharedModel)context.SharedModel;
        var isMember = club.HasMember(_playerId);
        if (isMember) club.GetMember(_playerId).LastLoggedInTimestamp = _time;
        foreach (var member in club.Members)
            member.IsActive = _time - member.LastLoggedInTimestamp < InactivityTresholdTimeMs;
        if (isMember) club.UpdateDiscoverable(context);
    }
}
