namespace Corvel.Model.Enemy.CollisionResolution;

/// <summary>
/// Moves the projectiles of a cascade up through the enemy board, one row at a time, and tells whom they touch. The gem
/// board lies right below the enemy board and has half as many columns. Nothing is hurt here.
/// </summary>
public sealed class GemProjectileToEnemyCollisionSimulator
{
    const int GemToEnemyColumnRate = 2;
    const int SmallestCrossedMatch = 5;

    readonly IReadOnlyEnemyGrid _enemyGrid;
    readonly bool _addPiercingProjectilesExtraWideCollider;

    int _rowsFlown;

    /// <summary>The rows that all projectiles can fly on before one of them meets somebody or leaves the board.</summary>
    int _emptyRows;

    /// <summary>The projectiles still flying: upper gem rows first, each from the left.</summary>
    readonly List<CollisionGem> _collisionGems = [];

    /// <summary>Whoever joins the board later is not hit.</summary>
    readonly List<EnemyBattleModel> _enemiesAtStart = [];

    /// <summary>The board's places that can be hit in the current step, and the rows in which they lie.</summary>
    readonly List<(int Place, BoundingBox Box)> _targets = [];
    int _firstTargetRow;
    int _lastTargetRow;

    readonly List<GemProjectileToEnemiesCollision> _collisions = [];
    readonly List<GemProjectile> _finished = [];

    /// <summary>Lists for the hits of one step, all of them used again in the next.</summary>
    readonly List<List<int>> _hits = [];
    int _hitsUsed;

    public GemProjectileToEnemyCollisionSimulator(
        IReadOnlyEnemyGrid enemyGrid, List<GemProjectile> gemProjectiles, bool addPiercingProjectilesExtraWideCollider)
    {
        enemyGrid.ThrowIfNull(nameof(enemyGrid));
        _enemyGrid = enemyGrid;
        _addPiercingProjectilesExtraWideCollider = addPiercingProjectilesExtraWideCollider;
        Launch(gemProjectiles);
    }

    public bool IsFinished => _collisionGems.Count == 0;

    /// <summary>Whether gems that fly up from this column of their board come to the enemy, as long as no other stands in the way.</summary>
    public static bool Reaches(int gemColumn, BoundingBox enemyBox) =>
        Lift(new BoundingBox(0, gemColumn, 1, 1), enemyBox.Min.Row).Intersects(enemyBox);

    /// <summary>Begins the flight of the next cascade.</summary>
    public void Launch(List<GemProjectile> gemProjectiles)
    {
        gemProjectiles.ThrowIfNull(nameof(gemProjectiles));
        _rowsFlown = 0;
        _enemiesAtStart.Clear();
        _enemiesAtStart.AddRange(_enemyGrid.Models);
        _collisionGems.Clear();
        foreach (var projectile in gemProjectiles)
            _collisionGems.Insert(FindPlace(projectile), new CollisionGem(projectile, CreateCollider(projectile)));
        FindTargets();
        _emptyRows = CountEmptyRows();
    }

    /// <summary>The result holds until the next step.</summary>
    public CollisionStep Step()
    {
        if (IsFinished) throw new InvalidOperationException("Simulator already finished, can't run Step anymore.");
        _collisions.Clear();
        _finished.Clear();
        _hitsUsed = 0;
        _rowsFlown++;
        if (_emptyRows-- > 0) return new CollisionStep(_collisions, _finished);

        FindTargets();
        var flying = 0;
        for (var i = 0; i < _collisionGems.Count; i++)
        {
            var gem = _collisionGems[i];
            var collider = gem.ColliderAfter(_rowsFlown);
            if (FindHits(gem.GemProjectile, collider) is { } hits)
            {
                _collisions.Add(new GemProjectileToEnemiesCollision(gem.GemProjectile, hits));
                if (gem.GemProjectile.DestroyOnCollision) continue;
            }
            if (collider.Max.Row < 0)
                _finished.Add(gem.GemProjectile);
            else if (flying++ < i)
                _collisionGems[flying - 1] = gem;
        }
        if (flying < _collisionGems.Count) _collisionGems.RemoveRange(flying, _collisionGems.Count - flying);
        _emptyRows = _collisions.Count == 0 ? CountEmptyRows() : 0; // whoever was hit may be gone at the next step
        return new CollisionStep(_collisions, _finished);
    }

    int CountEmptyRows()
    {
        var rows = int.MaxValue;
        foreach (var gem in _collisionGems)
        {
            var collider = gem.ColliderAfter(_rowsFlown);
            var untilExit = collider.Max.Row;
            var untilHit = collider.Min.Row > _lastTargetRow ? collider.Min.Row - _lastTargetRow - 1
                : collider.Max.Row < _firstTargetRow ? untilExit
                : 0;
            rows = System.Math.Min(rows, System.Math.Min(untilExit, untilHit));
        }
        return rows;
    }

    /// <summary>Behind those of the same cell: a cascade's order is part of the rules.</summary>
    int FindPlace(GemProjectile projectile)
    {
        var place = _collisionGems.Count;
        while (place > 0 && IsBefore(projectile.BoundingBox.Min, _collisionGems[place - 1].GemProjectile.BoundingBox.Min))
            place--;
        return place;
    }

    static bool IsBefore(GridIndex cell, GridIndex other) =>
        cell.Row < other.Row || (cell.Row == other.Row && cell.Column < other.Column);

    BoundingBox CreateCollider(GemProjectile projectile)
    {
        var box = projectile.BoundingBox;
        if (box.Rows > 1 && box.Columns > 1 && projectile.NumberOfMatchedGems < SmallestCrossedMatch)
        {
            throw new ArgumentException($"BoundingBox rows: {box.Rows}, columns: {box.Columns} "
                + $"MatchedGems: {projectile.NumberOfMatchedGems}. BoundingBoxes with both width and height of more than one "
                + "are not supported in matches with less than 5 gems!");
        }

        var rows = _enemyGrid.BoundingBoxGrid.Rows;
        var columns = _enemyGrid.BoundingBoxGrid.Columns;
        var lifted = Lift(box, rows + box.Min.Row);
        var left = lifted.Min.Column;
        var right = left + lifted.Columns;
        if (_addPiercingProjectilesExtraWideCollider && projectile.ProjectileType == ProjectileType.Piercing)
        {
            if (left > 0) left--;
            if (right < columns) right++;
        }
        var collider = new BoundingBox(rows + box.Min.Row, left, box.Rows, right - left);
        if (left < 0 || right > columns)
        {
            throw new ArgumentException(
                $"Gem bounds {collider} for tile {projectile} is out of bounds. Enemy grid columns {columns}");
        }
        return collider;
    }

    /// <summary>The cells of the enemy board that gems cover when they have come to this row of it.</summary>
    static BoundingBox Lift(BoundingBox gems, int row) =>
        new(row, GemToEnemyColumnRate * gems.Min.Column, gems.Rows, GemToEnemyColumnRate * gems.Columns);

    void FindTargets()
    {
        _targets.Clear();
        (_firstTargetRow, _lastTargetRow) = (int.MaxValue, -1);
        var enemies = _enemyGrid.Models;
        var boxes = _enemyGrid.BoundingBoxGrid.BoundingBoxes;
        for (var i = 0; i < enemies.Count; i++)
        {
            if (!enemies[i].IsAlive || !WasThereAtStart(enemies[i])) continue;
            var box = boxes[i];
            _targets.Add((i, box));
            _firstTargetRow = System.Math.Min(_firstTargetRow, box.Min.Row);
            _lastTargetRow = System.Math.Max(_lastTargetRow, box.Max.Row);
        }
    }

    bool WasThereAtStart(EnemyBattleModel enemy)
    {
        foreach (var other in _enemiesAtStart)
        {
            if (ReferenceEquals(other, enemy)) return true;
        }
        return false;
    }

    /// <summary>Null when the projectile hits nobody.</summary>
    List<int>? FindHits(GemProjectile projectile, BoundingBox collider)
    {
        if (collider.Min.Row > _lastTargetRow || collider.Max.Row < _firstTargetRow) return null;
        List<int>? hits = null;
        foreach (var (place, box) in _targets)
        {
            if (collider.Intersects(box) && projectile.IsValidCollision(box)) (hits ??= TakeList()).Add(place);
        }
        return hits;
    }

    List<int> TakeList()
    {
        if (_hitsUsed == _hits.Count) _hits.Add([]);
        var list = _hits[_hitsUsed++];
        list.Clear();
        return list;
    }

    /// <summary>A projectile and where it started, in the rows and columns of the enemy board.</summary>
    readonly record struct CollisionGem(GemProjectile GemProjectile, BoundingBox Start)
    {
        public BoundingBox ColliderAfter(int rows) => new(Start.Min.Row - rows, Start.Min.Column, Start.Rows, Start.Columns);
    }
}
