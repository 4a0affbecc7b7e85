/*
 * Reports the state of an enemy in battle to analytics, in full through RecordSnapshot or as a
 * difference from the earlier Snapshot through RecordChange. Health, action timer and active
 * effects are what it watches for changes; the other fields appear in the full report, which
 * RecordChange adds when the current command is a BattleEndCommand.
 */
namespace Corvel.Model.Battle;

public sealed class EnemyBattleModelAnalytics(EnemyBattleModel model)
    : Analyzable<EnemyBattleModel, EnemyBattleModelAnalytics.Snapshot>(model)
{
    public readonly record struct Snapshot(FixedPoint CurrentHealth, int ActionTimer, int ActiveEffects);

    /// <summary>
    /// Joins both corners into one string, so that the box fits in a single field.
    /// </summary>
    public static string AnalyzableRepresentationOf(BoundingBox box) => $"({box.Min}, {box.Max})";

    protected override Snapshot GetCopy(EnemyBattleModel actual) => new(
        actual.CurrentHealth, actual.ActionTimer, EntityBattleModelAnalyticsHelper.GetTemporaryEffectFlags(actual));

    protected override void RecordSnapshot()
    {
        recordable.RecordField(nameof(actual.Id), actual.Id);
        recordable.RecordField(nameof(actual.Level), actual.Level);
        recordable.RecordField(nameof(actual.Rarity), actual.Rarity);
        recordable.RecordField(nameof(actual.LocalId), actual.LocalId);
        recordable.RecordField(nameof(actual.MaxHealth), actual.MaxHealth);
        recordable.RecordField(nameof(actual.CurrentHealth), actual.CurrentHealth);
        recordable.RecordField(nameof(actual.Attack), actual.Attack);
        recordable.RecordField(nameof(actual.ActionTimer), actual.ActionTimer);
        recordable.RecordField(nameof(actual.Faction), (int)actual.Faction);
        recordable.RecordField(nameof(actual.BoundingBox), AnalyzableRepresentationOf(actual.BoundingBox));
        recordable.RecordField(
            nameof(Snapshot.ActiveEffects), EntityBattleModelAnalyticsHelper.GetTemporaryEffectFlags(actual));
        recordable.RecordField("Equipment",
            EntityBattleModelAnalyticsHelper.EquipmentToJsonString(actual.EquipmentIds, actual.EquipmentLevels));
    }

    /// <summary>Only the first difference is reported, to keep the records of a battle small. Its end tells everything.</summary>
    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        // The conditions are tried in order up to the first true one: a timer going from 2 to 1 is
        // written only if health, compared as an int, gave no difference.
        if (recordable.RecordChangeWithDelta(
                nameof(Snapshot.CurrentHealth), (int)copy.CurrentHealth, (int)present.CurrentHealth)
            || recordable.RecordChangeWithDelta(nameof(Snapshot.ActionTimer), copy.ActionTimer, present.ActionTimer)
            || recordable.RecordChangeWithDelta(nameof(Snapshot.ActiveEffects), copy.ActiveEffects, present.ActiveEffects))
        {
            // Tells which enemy the difference belongs to; without a difference there is nothing
            // to label.
            recordable.RecordField(nameof(actual.LocalId), actual.LocalId);
        }
        // Stands outside the if, so that an enemy untouched by the last command still gets its
        // full report.
        if (CurrentCommandType == typeof(BattleEndCommand)) RecordSnapshot();
    }

    /// <summary>
    /// Goes by reference, so two enemies with equal values remain different objects.
    /// </summary>
    protected override bool HasObject(EnemyBattleModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => actual.GetHashCode();
}
