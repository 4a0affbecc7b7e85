namespace Corvel.Model.Adventure;

/// <summary>Reports how far the player gets on the moor.</summary>
public sealed class CampaignDetailsModelAnalytics(CampaignDetailsModel details)
    : Analyzable<CampaignDetailsModel, CampaignDetailsModelAnalytics.Snapshot>(details)
{
    public readonly record struct Snapshot(
        string StageId,
        TileIndex Tile,
        bool Started,
        FixedPoint Completion,
        int AvailableQuests,
        int CompletedQuests,
        int AvailableRewards,
        int ClaimedRewards,
        int Relics);

    /// <summary>The details exist only once the campaign has been looked at, after the view was made.</summary>
    protected override Snapshot GetCopy(CampaignDetailsModel actual) => actual.CampaignDetails is not { } present
        ? default
        : new Snapshot(
            present.CurrentStageId,
            present.CurrentTileCoordinates,
            present.Started,
            present.CompletionPercentage,
            present.AvailableQuestCount,
            present.CompletedQuestCount,
            present.AvailableStepRewardCount,
            present.ClaimedStepRewardCount,
            present.RelicIds.Count);

    protected override bool DoRecord(CampaignDetailsModel actual) => GetCopy(actual) != copy;

    protected override void RecordSnapshot()
    {
        var present = GetCopy(actual);
        RecordPlace(present);
        recordable.RecordField("CurrentTileCoordinates", present.Tile);
        recordable.RecordField("Started", present.Started);
        recordable.RecordField("CompletionPercentage", present.Completion);
        recordable.RecordField("AvailableQuestCount", present.AvailableQuests);
        recordable.RecordField("CompletedQuestCount", present.CompletedQuests);
        recordable.RecordField("AvailableStepRewardCount", present.AvailableRewards);
        recordable.RecordField("ClaimedStepRewardCount", present.ClaimedRewards);
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        RecordPlace(present);
        recordable.RecordChange("CurrentTileCoordinates", copy.Tile, present.Tile);
        recordable.RecordChange("Started", copy.Started, present.Started);
        RecordCount("CompletionPercentage", (int)copy.Completion, (int)present.Completion);
        RecordCount("AvailableQuestCount", copy.AvailableQuests, present.AvailableQuests);
        RecordCount("CompletedQuestCount", copy.CompletedQuests, present.CompletedQuests);
        RecordCount("AvailableStepRewardCount", copy.AvailableRewards, present.AvailableRewards);
        RecordCount("ClaimedStepRewardCount", copy.ClaimedRewards, present.ClaimedRewards);
        if (copy.Relics != present.Relics) RecordRelics(actual.CampaignDetails.RelicIds);
    }

    protected override bool HasObject(CampaignDetailsModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);

    void RecordPlace(Snapshot present)
    {
        recordable.RecordField("CampaignDefinitionId", actual.CampaignDefinitionId);
        recordable.RecordField("CurrentStageId", present.StageId);
    }

    void RecordCount(string key, int before, int now)
    {
        recordable.RecordChange(key, before, now);
        recordable.RecordDelta(key, before, now);
    }

    void RecordRelics(List<string> relicIds)
    {
        if (relicIds.Count == 0) return;
        recordable.RecordField("relics", "RelicIds");
        recordable.RecordField("new_relic_id", relicIds[^1]);
        if (relicIds.FindLast(id => id != relicIds[^1]) is { } other) recordable.RecordField("relic_id", other);
    }
}
