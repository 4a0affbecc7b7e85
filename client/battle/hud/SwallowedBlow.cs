namespace Corvel.Battle.HUD;

/// <summary>Tells of a blow that took nothing what has kept it off.</summary>
static class SwallowedBlow
{
    public static TemporaryEffectId? SwallowedBy(this in AttackHistory attack) =>
        attack.AppliedDamage is { TotalDamage: var damage, AppliedDamageFilters: [var first, ..] } && damage <= 0 ? first.TemporaryEffectId : null;
}
