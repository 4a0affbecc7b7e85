/*
 * Reports the enrage model to analytics: RecordSnapshot writes all its watched values with the
 * team's battle level, and RecordChange compares each watched value with the earlier Snapshot.
 */
namespace Corvel.Model.Battle;

using System.Runtime.CompilerServices;

public sealed class EnrageModelAnalytics(EnrageModel model) : Analyzable<EnrageModel, EnrageModelAnalytics.Snapshot>(model)
{
    public readonly record struct Snapshot(
        FixedPoint MaxHealth, FixedPoint CurrentHealth, int CurrentEnragingLevel, FixedPoint TotalDamage);

    protected override Snapshot GetCopy(EnrageModel actual) =>
        new(actual.MaxHealth, actual.CurrentHealth, actual.CurrentEnragingLevel, actual.TotalDamage);

    protected override void RecordSnapshot()
    {
        recordable.RecordField(nameof(actual.TeamBattleLevel), actual.TeamBattleLevel);
        recordable.RecordField(nameof(actual.MaxHealth), actual.MaxHealth);
        recordable.RecordField(nameof(actual.CurrentHealth), actual.CurrentHealth);
        recordable.RecordField(nameof(actual.CurrentEnragingLevel), actual.CurrentEnragingLevel);
        recordable.RecordField(nameof(actual.TotalDamage), actual.TotalDamage);
    }

    protected override void RecordChange()
    {
        // Each call stands alone, so several values that change together are all reported;
        // TeamBattleLevel is not in the Snapshot and so is not compared.
        recordable.RecordChange(nameof(actual.MaxHealth), copy.MaxHealth, actual.MaxHealth);
        recordable.RecordChange(nameof(actual.CurrentHealth), copy.CurrentHealth, actual.CurrentHealth);
        recordable.RecordChange(nameof(actual.CurrentEnragingLevel), copy.CurrentEnragingLevel, actual.CurrentEnragingLevel);
        recordable.RecordChange(nameof(actual.TotalDamage), copy.TotalDamage, actual.TotalDamage);
    }

    protected override bool HasObject(EnrageModel other) => ReferenceEquals(actual, other);

    /// <summary>
    /// Hashes by identity even if the model overrides GetHashCode, which keeps the hash in step
    /// with the reference comparison in HasObject.
    /// </summary>
    protected override int HashCode() => RuntimeHelpers.GetHashCode(actual);
}
