/*
 * Marks an effect's life: made, then added, and finally removed.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

public enum TemporaryEffectStateId
{
    Created = 0,
    Operational = 1,
    Expired = 2,
}
