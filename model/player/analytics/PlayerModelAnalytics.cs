/*
 * Records the identity, progress and club of the player. GetCopy gathers values from PlayerDetails
 * and the player into one flat Snapshot, and both record methods read through it, so missing
 * details are dealt with in one place. PlayerModel creates this view when it is first asked for,
 * and keeps it until DeleteAnalyticsView marks it as expired.
 */
namespace Corvel.Model;

/// <summary>Reports who the player is.</summary>
public sealed class PlayerModelAnalytics(PlayerModel player)
    : Analyzable<PlayerModel, PlayerModelAnalytics.Snapshot>(player)
{
    /// <summary>
    /// Holds plain values and texts, so it does not change when PlayerDetails is altered in place.
    /// A new field must also be added to GetCopy and to both record methods.
    /// </summary>
    public readonly record struct Snapshot(
        Guid PlayerId,
        string PlayerName,
        string PlayerHandle,
        ushort PlayerIdHash,
        string PlayerToken,
        int Level,
        int Experience,
        long PlayerStartTimeStamp,
        Guid ClubId);

    protected override Snapshot GetCopy(PlayerModel actual)
    {
        // The first commands of a new player run before there are any details.
        var details = actual.PlayerDetails ?? new PlayerDetails();
        // A missing name, handle or token becomes an empty text, so going from null to empty does
        // not count as a change.
        return new(
            details.PlayerId,
            details.PlayerName ?? "",
            details.PlayerHandle ?? "",
            details.PlayerIdHash,
            details.PlayerToken ?? "",
            details.Level,
            details.Experience,
            details.PlayerStartTimeStamp,
            actual.ClubId);
    }

    protected override void RecordSnapshot()
    {
        var player = GetCopy(actual);
        recordable.RecordField("PlayerId", player.PlayerId);
        recordable.RecordField("PlayerName", player.PlayerName);
        recordable.RecordField("PlayerHandle", player.PlayerHandle);
        recordable.RecordField("PlayerIdHash", player.PlayerIdHash);
        recordable.RecordField("PlayerToken", player.PlayerToken);
        recordable.RecordField("Level", player.Level);
        recordable.RecordField("Experience", player.Experience);
        recordable.RecordField("PlayerStartTimeStamp", player.PlayerStartTimeStamp);
        recordable.RecordField("ClubId", player.ClubId);
    }

    protected override void RecordChange()
    {
        // If the copy was taken before there were details, it holds the defaults of a new
        // PlayerDetails, and whatever differs from them is then a change.
        var player = GetCopy(actual);
        recordable.RecordChange("PlayerId", copy.PlayerId, player.PlayerId);
        recordable.RecordChange("PlayerName", copy.PlayerName, player.PlayerName);
        recordable.RecordChange("PlayerHandle", copy.PlayerHandle, player.PlayerHandle);
        recordable.RecordChange("PlayerIdHash", copy.PlayerIdHash, player.PlayerIdHash);
        recordable.RecordChange("PlayerToken", copy.PlayerToken, player.PlayerToken);
        recordable.RecordChange("Level", copy.Level, player.Level);
        recordable.RecordChange("Experience", copy.Experience, player.Experience);
        recordable.RecordChange("PlayerStartTimeStamp", copy.PlayerStartTimeStamp, player.PlayerStartTimeStamp);
        recordable.RecordChange("ClubId", copy.ClubId, player.ClubId);
    }

    /// <summary>
    /// Compares the objects and not the PlayerId, so a second model of the same player counts as
    /// another object.
    /// </summary>
    protected override bool HasObject(PlayerModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);
}
