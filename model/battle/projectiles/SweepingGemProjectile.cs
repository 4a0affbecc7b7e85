/*
 * Gives a projectile that survives its collisions and decides for each box whether it may still be
 * hit. Accepted boxes are remembered, and a later box is refused if it equals one of them or if
 * they cover it in every column. The order of the questions therefore matters: a box can only be
 * hidden by boxes accepted before it.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>A long line of gems that sweeps the whole width of the board, but not those who hide behind others.</summary>
public sealed class SweepingGemProjectile(
    BoundingBox boundingBox,
    FactionColor faction,
    int numberOfMatchedGems,
    int matchIndex,
    IReadOnlyList<string> includedGemAbilityOwnerLocalIds,
    int numberOfEmpoweredGems,
    int numberOfCrackedGems)
    : GemProjectile(
        boundingBox,
        faction,
        numberOfMatchedGems,
        ProjectileType.Sweeping,
        destroyOnCollision: false,
        matchIndex,
        includedGemAbilityOwnerLocalIds,
        numberOfEmpoweredGems,
        numberOfCrackedGems)
{
    readonly List<BoundingBox> _registeredCollisions = [];

    public override bool IsMissed => _registeredCollisions.Count == 0;

    public override bool IsValidCollision(BoundingBox otherBox)
    {
        // A refused box is not registered, so it neither counts as a hit nor hides others.
        if (_registeredCollisions.Contains(otherBox) || IsCompletelyCoveredByOtherBoxes(otherBox, _registeredCollisions))
            return false;
        _registeredCollisions.Add(otherBox);
        return true;
    }

    /// <summary>Whether every column of the target has a box further down the board.</summary>
    static bool IsCompletelyCoveredByOtherBoxes(BoundingBox targetBox, List<BoundingBox> otherBoxes)
    {
        // Several boxes may cover the target together: for columns 2 to 3, one box over column 2
        // and another over column 3 suffice, but with column 3 open the target is hit.
        for (var column = targetBox.Min.Column; column <= targetBox.Max.Column; column++)
        {
            if (!IsColumnCovered(targetBox, column, otherBoxes)) return false;
        }
        return true;
    }

    static bool IsColumnCovered(BoundingBox targetBox, int column, List<BoundingBox> otherBoxes)
    {
        foreach (var other in otherBoxes)
        {
            var covered = targetBox.IsCoveredByOtherBox(other);
            // An empty overlap is ruled out first, so that its bounds are not read as columns.
            // Both ends of the range count.
            if (covered.Columns > 0 && covered.Min.Column <= column && column <= covered.Max.Column) return true;
        }
        return false;
    }
}
