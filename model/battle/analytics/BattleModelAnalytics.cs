/*
 * Reports the progress of a battle to analytics by comparing the model with an earlier Snapshot.
 * GetCopy gathers the values to compare, RecordSnapshot writes a full report, and RecordChange
 * writes what differs. When the current command is a BattleEndCommand, RecordChange also adds the
 * full report with the turn count and wave index. Most keys come from nameof, so renaming a member
 * changes the recorded key too.
 */
namespace Corvel.Model.Battle;

using Newtonsoft.Json;

public sealed class BattleModelAnalytics(BattleModel model) : Analyzable<BattleModel, BattleModelAnalytics.Snapshot>(model)
{
    public sealed record Snapshot(
        EndCondition EndCondition,
        int ExecutedCharacterAbilities,
        int CompletedWaves,
        IReadOnlyDictionary<FactionColor, int> MatchedGems,
        IReadOnlyDictionary<string, int> SpecialGems);

    public sealed record SpecialGemCountAnalyticsView(string SpecialGemId, int TimesCreated);

    /// <summary>
    /// The colour is part of the key, so each one gets a field of its own: a colour named Red gives
    /// MatchCountRED.
    /// </summary>
    public static string MatchFieldName(FactionColor colour) => "MatchCount" + colour.ToString().ToUpperInvariant();

    public static string SpecialGemsToJsonString(IReadOnlyDictionary<string, int> specialGems) => JsonConvert.SerializeObject(
        specialGems.Select(gem => new SpecialGemCountAnalyticsView(gem.Key, gem.Value)), Formatting.None);

    protected override Snapshot GetCopy(BattleModel actual)
    {
        actual.ThrowIfNull(nameof(BattleModel));
        actual.ThrowIfInvalid();
        var condition = actual.EndResult?.EndCondition ?? EndCondition.None;
        var currentWave = actual.EnemyGrid.CurrentWaveIndex;
        // The current wave counts as completed only after a victory: at index 2 a win gives 3
        // completed waves, and any other condition gives 2.
        return new Snapshot(
            condition,
            actual.TurnOperationOrder.ExecutedCharacterAbilities,
            condition == EndCondition.Victory ? currentWave + 1 : currentWave,
            actual.TurnOperationOrder.TotalMatches,
            actual.GemGrid.TotalSpecialGems);
    }

    protected override void RecordSnapshot()
    {
        recordable.RecordField(nameof(actual.RefId), actual.RefId);
        recordable.RecordField(nameof(actual.MissionId), actual.MissionId);
        recordable.RecordField(
            nameof(Snapshot.ExecutedCharacterAbilities), actual.TurnOperationOrder.ExecutedCharacterAbilities);
        recordable.RecordField(nameof(Snapshot.EndCondition), actual.EndResult?.EndCondition ?? EndCondition.None);
        // Difficulty can be null, and its key is then left out instead of being written empty.
        if (actual.Difficulty is { } difficulty) recordable.RecordField(nameof(actual.Difficulty), difficulty);
        foreach (var (colour, count) in copy.MatchedGems)
            recordable.RecordField(MatchFieldName(colour), count);
        recordable.RecordField(nameof(Snapshot.SpecialGems), SpecialGemsToJsonString(copy.SpecialGems));
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        // The results are joined with |=, which unlike || still runs its right side, so a change
        // in one field does not keep the later ones from being recorded.
        var hasChanged = recordable.RecordChange(
            nameof(Snapshot.ExecutedCharacterAbilities), copy.ExecutedCharacterAbilities, present.ExecutedCharacterAbilities);
        hasChanged |= recordable.RecordChange(nameof(Snapshot.EndCondition), copy.EndCondition, present.EndCondition);
        hasChanged |= recordable.RecordChange(nameof(Snapshot.CompletedWaves), copy.CompletedWaves, present.CompletedWaves);
        // A colour that the earlier snapshot lacks is compared with 0, so its first matches show
        // up as a change.
        foreach (var (colour, count) in present.MatchedGems)
            hasChanged |= recordable.RecordChange(MatchFieldName(colour), copy.MatchedGems.GetValueOrDefault(colour), count);
        // The counts are compared in their JSON form, so that one key carries all the special
        // gems.
        hasChanged |= recordable.RecordChange(
            nameof(Snapshot.SpecialGems),
            SpecialGemsToJsonString(copy.SpecialGems),
            SpecialGemsToJsonString(present.SpecialGems));
        // The id is added only next to a real change, so an unchanged battle does not yield a
        // record of nothing but its id.
        if (hasChanged) recordable.RecordField(nameof(actual.RefId), actual.RefId);
        if (CurrentCommandType == typeof(BattleEndCommand)) RecordEnd();
    }

    protected override bool HasObject(BattleModel other) => ReferenceEquals(actual, other);

    /// <summary>
    /// The id is cut to an int; unchecked lets a large one wrap instead of throwing.
    /// </summary>
    protected override int HashCode() => unchecked((int)actual.RefId);

    void RecordEnd()
    {
        RecordSnapshot();
        recordable.RecordField(nameof(actual.TurnOperationOrder.TurnCount), actual.TurnOperationOrder.TurnCount);
        recordable.RecordField(nameof(actual.EnemyGrid.CurrentWaveIndex), actual.EnemyGrid.CurrentWaveIndex);
    }
}
