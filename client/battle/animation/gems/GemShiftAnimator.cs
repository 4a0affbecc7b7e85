namespace Corvel.Battle.Ability.Animation;

using System.Numerics;

/// <summary>Lets gems rise into the gaps above them, and new ones follow from below the board, row after row.</summary>
public sealed class GemShiftAnimator
    : EffectAnimator<IReadOnlyList<TileShift<Gem>>?, IReadOnlyDictionary<GridIndex, Gem>?, GemShiftAnimationOption>
{
    const string QueueId = nameof(GemShiftAnimator);

    [Setting] float _shortStartDelay = 0.2f;
    [Setting] float _longStartDelay = 0.5f;
    [Setting] float _totalDelaySec = 0.3f;
    [Setting] float _animTimeSec = 0.25f;
    [Setting] Curve _tileShiftCurve = Curve.Linear(0, 0, 1, 1);
    [Setting] int _spawnNewGemsAtRow = 7;
    readonly HashSet<object> _openShifts = [];

    /// <summary>No gem is on its way, or waits to be.</summary>
    public bool GemShiftDone => _openShifts.Count == 0;

    public override void Drop() => _openShifts.Clear();

    protected override Task AnimateAsync(
        IReadOnlyList<TileShift<Gem>>? shiftedGems, IReadOnlyDictionary<GridIndex, Gem>? spawnedGems, GemShiftAnimationOption animationOption,
        float delayMultiplier, CancellationToken cancelToken)
    {
        var shift = new object();
        _openShifts.Add(shift);
        return Queue(QueueId, async () =>
        {
            Tween? lastToArrive = null;
            try
            {
                lastToArrive = await ShiftAsync(shiftedGems ?? [], spawnedGems, animationOption, cancelToken);
                if (lastToArrive is not null && animationOption != GemShiftAnimationOption.NoAnimationQueueBlock)
                    await lastToArrive.WhenStopped();
            }
            finally
            {
                if (lastToArrive is { IsActive: true }) lastToArrive.OnKill += () => _openShifts.Remove(shift);
                else _openShifts.Remove(shift);
            }
        }, cancelToken);
    }

    protected override string ToString(
        IReadOnlyList<TileShift<Gem>>? shiftedGems, IReadOnlyDictionary<GridIndex, Gem>? spawnedGems, GemShiftAnimationOption animationOption) =>
        string.Join(", ", [
            nameof(GemShiftAnimator),
            .. (shiftedGems ?? []).Select(shift => $"{shift.TileModel} : from {shift.From} to {shift.To}"),
            .. (spawnedGems ?? new Dictionary<GridIndex, Gem>()).Select(gem => $"{gem.Value} : at {gem.Key}"),
            $"animationOption: {animationOption}"]);

    /// <returns>The last gem's way; none when nothing moves.</returns>
    async Task<Tween?> ShiftAsync(
        IReadOnlyList<TileShift<Gem>> shiftedGems, IReadOnlyDictionary<GridIndex, Gem>? spawnedGems, GemShiftAnimationOption animationOption,
        CancellationToken cancelToken)
    {
        var delay = animationOption == GemShiftAnimationOption.LongDelay ? _longStartDelay : _shortStartDelay;
        await AsyncUtilities.WaitForSecondsAsync(delay, cancelToken);

        var moves = new List<(GridIndex To, SceneObject Gem)>();
        MoveShiftedGems(shiftedGems, moves);
        foreach (var (cell, gem) in spawnedGems ?? new Dictionary<GridIndex, Gem>())
        {
            // The first gems of a battle lie there before it begins.
            if (Stage.Gems.GemControllers.GetTileAt(cell)?.GemModel.LocalId != gem.LocalId)
                moves.Add((cell, SpawnBelowBoard(cell, gem)));
        }

        return StartMoves(moves);
    }

    /// <summary>The board takes the gems to their new cells at once; for the eye they start where they were.</summary>
    void MoveShiftedGems(IReadOnlyList<TileShift<Gem>> shiftedGems, List<(GridIndex To, SceneObject Gem)> moves)
    {
        if (shiftedGems.Count == 0) return;
        var starts = new List<Vector3>();
        foreach (var shift in shiftedGems)
        {
            var gem = Stage.Gems.GemControllers.GetTileAt(shift.From)!.Owner;
            moves.Add((shift.To, gem));
            starts.Add(gem.WorldPosition);
        }
        Stage.Gems.ShiftGems(shiftedGems);
        foreach (var ((_, gem), start) in moves.Zip(starts)) gem.WorldPosition = start;
    }

    /// <summary>All new gems come the same way, so that they rise in the pattern in which they will lie.</summary>
    SceneObject SpawnBelowBoard(GridIndex cell, Gem gem)
    {
        Stage.Gems.SpawnGemAt(cell, gem);
        var spawned = Stage.Gems.GemControllers.GetTileAt(cell)!.Owner;
        spawned.WorldPosition = Stage.Gems.Grid.GetTilePositionWorld(cell.Row + _spawnNewGemsAtRow, cell.Column);
        return spawned;
    }

    /// <returns>The last one to arrive; none when nothing moves.</returns>
    Tween? StartMoves(List<(GridIndex To, SceneObject Gem)> moves)
    {
        Tween? last = null;
        var rows = moves.GroupBy(move => move.To.Row).ToList();
        foreach (var (index, row) in rows.Index())
        {
            foreach (var (cell, gem) in row)
            {
                last = gem.MoveTo(Stage.Gems.Grid.GetTilePositionWorld(cell), _animTimeSec);
                (last.Curve, last.Delay) = (_tileShiftCurve, _totalDelaySec * index / rows.Count);
            }
        }
        return last;
    }
}
