namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>Reports something that a shared command did to a club. Those run on many devices, this one on the sender's.</summary>
public sealed class SendClubAnalyticsTrustedCommand : TrustedCommand
{
    [JsonProperty] Guid _clubId;
    [JsonProperty] string _eventKey = "";
    [JsonProperty] string _eventValue = "";

    public SendClubAnalyticsTrustedCommand() { }

    public SendClubAnalyticsTrustedCommand(Guid clubId, string eventKey, string eventValue)
    {
        if (string.IsNullOrEmpty(eventKey))
            throw new ArgumentException("Argument eventKey cannot be null", nameof(eventKey));
        if (string.IsNullOrEmpty(eventValue))
            throw new ArgumentException("Argument eventValue cannot be null", nameof(eventValue));
        _clubId = clubId;
        _eventKey = eventKey;
        _eventValue = eventValue;
    }

    public override void Execute(ModelCommandContext context)
    {
        var record = context.AnalyticsManager.Analytics;
        record.RecordField("ClubId", _clubId);
        record.RecordField(_eventKey, _eventValue);
    }
}

/// <summary>Reports who is in the club, and tells the club when that was.</summary>
public sealed class SendClubAnalyticsCommand : ModelCommand
{
    [JsonProperty] Guid _clubId;
    [JsonProperty] string _clubSharedModelAnalytics = "";

    public SendClubAnalyticsCommand() { }

    public SendClubAnalyticsCommand(Guid clubId, string clubSharedModelAnalytics)
    {
        if (string.IsNullOrEmpty(clubSharedModelAnalytics))
            throw new ArgumentException("Argument clubSharedModelAnalytics cannot be null or empty", nameof(clubSharedModelAnalytics));
        _clubId = clubId;
        _clubSharedModelAnalytics = clubSharedModelAnalytics;
    }

    public override void Execute(ModelCommandContext context)
    {
        var record = context.AnalyticsManager.Analytics;
        record.RecordField("ClubId", _clubId);
        record.RecordField("ClubMembers", _clubSharedModelAnalytics);
        context.PublishCommand(_clubId, new UpdateClubAnalyticsTimestampSharedCommand(context.Time));
    }
}

/// <summary>Remembers when the club was last reported, so that each day one member does it.</summary>
public sealed class UpdateClubAnalyticsTimestampSharedCommand : SharedCommand
{
    [JsonProperty] long _timestamp;

    public UpdateClubAnalyticsTimestampSharedCommand() { }

    public UpdateClubAnalyticsTimestampSharedCommand(long timestamp)
    {
        if (timestamp < 1)
            throw new ArgumentException("Argument timestamp should be a positive number", nameof(timestamp));
        _timestamp = timestamp;
    }

    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        if (club.HasMember(context.SenderId)) club.LastAnalyticUpdateTimestamp = _timestamp;
    }
}
