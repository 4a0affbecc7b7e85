namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>Reports on the sender's device how a boss ended.</summary>
public sealed class SendClubBossBattleSummaryTrustedCommand : TrustedCommand
{
    /// <summary>The chat of the club, by which these reports have always been told apart.</summary>
    [JsonProperty] Guid _clubBossId;
    [JsonProperty] string _clubBossBattleSummary = "";

    public SendClubBossBattleSummaryTrustedCommand() { }

    public SendClubBossBattleSummaryTrustedCommand(Guid clubBossId, string clubBossBattleSummary)
    {
        if (string.IsNullOrEmpty(clubBossBattleSummary))
            throw new ArgumentException("Argument clubBossBattleSummary cannot be null", nameof(clubBossBattleSummary));
        _clubBossId = clubBossId;
        _clubBossBattleSummary = clubBossBattleSummary;
    }

    public override void Execute(ModelCommandContext context)
    {
        var record = context.AnalyticsManager.Analytics;
        record.RecordField("ClubId", _clubBossId);
        record.RecordField("ClubBossEndBattleResult", _clubBossBattleSummary);
    }
}
