namespace Corvel.Model.Club.Analytics;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>What is reported about a club: who is in it, who was sent away, who leads it now.</summary>
public sealed class ClubSharedModelAnalytics
{
    const string ClubId = "club_id";

    public ClubSharedModelAnalytics(ClubSharedModel club) => ClubMembers = [.. club.Members.Select(member => member.PublicId)];

    public List<Guid> ClubMembers { get; }

    public string ToJsonString() => CreateEventTreeMap(
        nameof(ClubSharedModelAnalytics), [.. ClubMembers.Select(member => new OrderedDictionary<string, string> { ["clubMember"] = member.ToString() })]);

    /// <summary>The shape of all reports about clubs.</summary>
    public static string CreateEventTreeMap(string eventName, IReadOnlyList<OrderedDictionary<string, string>> values) =>
        JsonConvert.SerializeObject(new Dictionary<string, object> { ["EventTreemap"] = new Dictionary<string, object> { [eventName] = values } });

    /// <summary>Must be asked before the member is gone.</summary>
    public static SendClubAnalyticsTrustedCommand CreateKickReport(SharedCommandContext context, Guid kickedId, long time)
    {
        var club = (ClubSharedModel)context.SharedModel;
        var kicker = club.Members.FirstOrDefault(member => member.PublicId == context.SenderId);
        var kicked = club.Members.FirstOrDefault(member => member.PublicId == kickedId);
        var inactiveDays = kicked is null ? 0 : TimeSpan.FromMilliseconds(time - kicked.LastLoggedInTimestamp).Days;
        return new(context.SharedModelId, "KickFromClubEvent", CreateEventTreeMap(nameof(KickFromClubSharedCommand),
        [
            new()
            {
                [ClubId] = context.SharedModelId.ToString(),
                ["kicker_id"] = kicker?.PublicId.ToString() ?? "",
                ["kicker_role"] = kicker?.Role.ToString() ?? "",
                ["kicked_id"] = kicked?.PublicId.ToString() ?? "",
                ["kicked_role"] = kicked?.Role.ToString() ?? "",
                ["inactive_days"] = inactiveDays.ToString(CultureInfo.InvariantCulture),
            },
        ]));
    }

    public static SendClubAnalyticsTrustedCommand CreateLeaderReport(SharedCommandContext context, Guid? oldLeader, Guid newLeader) =>
        new(context.SharedModelId, "UpdateClubLeaderEvent", CreateEventTreeMap(nameof(UpdateClubLeaderSharedCommand),
        [
            new()
            {
                [ClubId] = context.SharedModelId.ToString(),
                ["old_leader_id"] = oldLeader?.ToString() ?? "",
                ["new_leader_id"] = newLeader.ToString(),
            },
        ]));
}
