/*
 * Wraps the healing of one tick and prints it under its own name.
 */
namespace Corvel.Model.Battle.Entity;

/// <summary>One tick of regeneration.</summary>
public readonly record struct RegenHistory(HealingHistory HealingHistory)
{
    public override string ToString() => $"{nameof(RegenHistory)}: {HealingHistory}";
}
