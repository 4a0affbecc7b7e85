/*
 * Records a character's health and mana in a portal run, each as a percentage and as a current
 * amount. GetCopy calls the methods that work out the amounts and keeps their results, so that
 * RecordChange can compare earlier values with present ones. The identity of the character
 * accompanies a full record, and a change record only when one of the four values has moved.
 */
namespace Corvel.Model;

/// <summary>Reports how a character fares in a portal run.</summary>
public sealed class CharacterParticipationAnalytics(CharacterParticipation participation)
    : Analyzable<CharacterParticipation, CharacterParticipationAnalytics.Snapshot>(participation)
{
    public readonly record struct Snapshot(
        FixedPoint HealthPercentage, FixedPoint CurrentHealth, FixedPoint ManaPercentage, FixedPoint CurrentMana);

    protected override Snapshot GetCopy(CharacterParticipation actual) => new(
        actual.HealthPercentage, actual.GetCurrentHealth(), actual.ManaPercentage, actual.GetCurrentMana());

    protected override void RecordSnapshot()
    {
        RecordIdentity();
        // Without a character the level, rarity and identity are left out, but health and mana are
        // still recorded.
        if (actual.Character is { } character)
        {
            recordable.RecordField("Level", character.Level);
            recordable.RecordField("Rarity", character.Rarity);
        }
        var present = GetCopy(actual);
        recordable.RecordField("HealthPercentage", present.HealthPercentage);
        recordable.RecordField("GetCurrentHealth", present.CurrentHealth);
        recordable.RecordField("ManaPercentage", present.ManaPercentage);
        recordable.RecordField("GetCurrentMana", present.CurrentMana);
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        var hasChanged = recordable.RecordChange("HealthPercentage", copy.HealthPercentage, present.HealthPercentage);
        hasChanged |= recordable.RecordChange("GetCurrentHealth", copy.CurrentHealth, present.CurrentHealth);
        hasChanged |= recordable.RecordChange("ManaPercentage", copy.ManaPercentage, present.ManaPercentage);
        hasChanged |= recordable.RecordChange("GetCurrentMana", copy.CurrentMana, present.CurrentMana);
        // Comes after all four comparisons, so the identity is written once, however many values
        // have changed.
        if (hasChanged) RecordIdentity();
    }

    protected override bool HasObject(CharacterParticipation other) => ReferenceEquals(actual, other);

    /// <summary>
    /// Participations without a character share the hash 0; HasObject still tells them apart by
    /// reference.
    /// </summary>
    protected override int HashCode() => unchecked((int)(actual.Character?.RefId ?? 0));

    void RecordIdentity()
    {
        if (actual.Character is not { } character) return;
        recordable.RecordField("RefId", character.RefId);
        recordable.RecordField("DefinitionId", character.DefinitionId);
    }
}
