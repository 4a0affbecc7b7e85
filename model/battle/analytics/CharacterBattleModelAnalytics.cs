/*
 * Reports the state of a character in battle to analytics, in full through RecordSnapshot or as a
 * difference from the earlier Snapshot through RecordChange. Both begin with the required fields,
 * so that a lone difference can be tied to its character. When the current command is a
 * BattleEndCommand, RecordChange adds the full report.
 */
namespace Corvel.Model.Battle;

public sealed class CharacterBattleModelAnalytics(CharacterBattleModel model)
    : Analyzable<CharacterBattleModel, CharacterBattleModelAnalytics.Snapshot>(model)
{
    public readonly record struct Snapshot(FixedPoint CurrentHealth, int CurrentMana, int ActiveEffects);

    protected override Snapshot GetCopy(CharacterBattleModel actual) => new(
        actual.CurrentHealth, actual.CurrentMana, EntityBattleModelAnalyticsHelper.GetTemporaryEffectFlags(actual));

    protected override void RecordSnapshot()
    {
        RecordRequiredFields();
        recordable.RecordField(nameof(actual.Level), actual.Level);
        recordable.RecordField(nameof(actual.Rarity), actual.Rarity);
        recordable.RecordField(nameof(actual.MaxMana), actual.MaxMana);
        recordable.RecordField(nameof(actual.MaxHealth), actual.MaxHealth);
        recordable.RecordField(nameof(actual.CurrentHealth), actual.CurrentHealth);
        recordable.RecordField(nameof(actual.CurrentMana), actual.CurrentMana);
        recordable.RecordField(nameof(actual.Attack), actual.Attack);
        // Written as the enum's number, so renumbering the factions would change what the recorded
        // values mean.
        recordable.RecordField(nameof(actual.Faction), (int)actual.Faction);
        recordable.RecordField(
            nameof(Snapshot.ActiveEffects), EntityBattleModelAnalyticsHelper.GetTemporaryEffectFlags(actual));
        recordable.RecordField("Equipment",
            EntityBattleModelAnalyticsHelper.EquipmentToJsonString(actual.EquipmentIds, actual.EquipmentLevels));
    }

    /// <summary>Only the first difference is reported, to keep the records of a battle small. Its end tells everything.</summary>
    protected override void RecordChange()
    {
        RecordRequiredFields();
        var present = GetCopy(actual);
        // The || chain stops at the first call that returns true, so health goes before mana and
        // mana before effects: if health falls from 50 to 40 while mana rises from 3 to 5, only
        // health is written. Health is cast to int first, so a change lost in the cast lets mana
        // be looked at.
        _ = recordable.RecordChangeWithDelta(
                nameof(Snapshot.CurrentHealth), (int)copy.CurrentHealth, (int)present.CurrentHealth)
            || recordable.RecordChangeWithDelta(nameof(Snapshot.CurrentMana), copy.CurrentMana, present.CurrentMana)
            || recordable.RecordChangeWithDelta(nameof(Snapshot.ActiveEffects), copy.ActiveEffects, present.ActiveEffects);
        if (CurrentCommandType == typeof(BattleEndCommand)) RecordSnapshot();
    }

    protected override bool HasObject(CharacterBattleModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => actual.GetHashCode();

    void RecordRequiredFields()
    {
        recordable.RecordField(nameof(actual.IsAlive), actual.IsAlive ? "1" : "0");
        recordable.RecordField(nameof(actual.RefId), actual.RefId);
        recordable.RecordField(nameof(actual.Id), actual.Id);
    }
}
