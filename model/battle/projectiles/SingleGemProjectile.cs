/*
 * Gives a projectile that stands for exactly one gem and accepts whatever box it is asked about.
 * It counts as missed until the first such question.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>One gem of a small match. It ends at the first enemies in its way.</summary>
public sealed class SingleGemProjectile(
    BoundingBox boundingBox, FactionColor faction, int matchIndex, string? includedGemAbilityOwnerLocalId, bool empowered, bool cracked)
    : GemProjectile(
        boundingBox,
        faction,
        numberOfMatchedGems: 1,
        ProjectileType.Default,
        destroyOnCollision: true,
        matchIndex,
        string.IsNullOrEmpty(includedGemAbilityOwnerLocalId) ? [] : [includedGemAbilityOwnerLocalId],
        empowered ? 1 : 0,
        cracked ? 1 : 0)
{
    bool _isMissed = true;

    public override bool IsMissed => _isMissed;

    public override bool IsValidCollision(BoundingBox otherBox)
    {
        // The question itself records the hit, so ask only about a box that the projectile really
        // touches.
        _isMissed = false;
        return true;
    }
}
