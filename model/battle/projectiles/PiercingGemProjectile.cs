namespace Corvel.Model.Battle.Damage;

/// <summary>A big match that stands upright. It flies through every enemy over its columns.</summary>
public sealed class PiercingGemProjectile : GemProjectile
{
    readonly List<BoundingBox> _registeredCollisions = [];
    readonly GridIndex[] _vfxStartingIndicesPerColumn;
    readonly bool[]? _isSmallProjectile;

    /// <param name="vfxStartingIndicesPerColumn">The top gem of each column.</param>
    /// <param name="isSmallProjectile">Whether a column has only one gem.</param>
    public PiercingGemProjectile(
        BoundingBox boundingBox,
        FactionColor faction,
        int numberOfMatchedGems,
        int matchIndex,
        IReadOnlyList<string> includedGemAbilityOwnerLocalIds,
        int numberOfEmpoweredGems,
        int numberOfCrackedGems,
        GridIndex[] vfxStartingIndicesPerColumn,
        bool[]? isSmallProjectile)
        : base(
            boundingBox,
            faction,
            numberOfMatchedGems,
            ProjectileType.Piercing,
            destroyOnCollision: false,
            matchIndex,
            includedGemAbilityOwnerLocalIds,
            numberOfEmpoweredGems,
            numberOfCrackedGems)
    {
        vfxStartingIndicesPerColumn.ThrowIfNullOrEmpty(nameof(vfxStartingIndicesPerColumn));
        _vfxStartingIndicesPerColumn = vfxStartingIndicesPerColumn;
        _isSmallProjectile = isSmallProjectile;
    }

    public override bool IsMissed => _registeredCollisions.Count == 0;

    public override bool IsValidCollision(BoundingBox otherBox)
    {
        if (_registeredCollisions.Contains(otherBox)) return false;
        _registeredCollisions.Add(otherBox);
        return true;
    }

    /// <param name="index">Counts the projectile's own columns, from 0.</param>
    public bool IsSmallProjectile(int index) =>
        _isSmallProjectile is not null && (uint)index < (uint)_isSmallProjectile.Length && _isSmallProjectile[index];

    /// <summary>The cell of the gem board from which the effect of a column rises.</summary>
    /// <param name="column">Counts the projectile's own columns, from 0.</param>
    public GridIndex GetColumnVfxStartingIndex(int column) => _vfxStartingIndicesPerColumn[column];
}
