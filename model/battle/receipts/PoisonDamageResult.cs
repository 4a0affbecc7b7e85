/*
 * Wraps the damage of one poison tick and takes the receiver's id from it.
 */
namespace Corvel.Model.Battle.Entity;

/// <summary>One tick of poison.</summary>
public readonly record struct PoisonDamageResult(TrueDamageHistory TrueDamageHistory)
{
    public string ReceiverId => TrueDamageHistory.EntityId;
}
