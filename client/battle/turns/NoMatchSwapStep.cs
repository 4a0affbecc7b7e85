/*
 * Plays the swap sound and moves both gems to each other's place and back again.
 */
namespace Corvel.Battle.Cascade;

/// <summary>Two gems change places and come back: the swap makes no match.</summary>
public sealed class NoMatchSwapStep : TweeningStep
{
    [Setting] float _outOfBoundTime = 0.15f;

    GridIndex _tile;
    GridIndex _pair;

    public NoMatchSwapStep Init(GridIndex tileIndex, GridIndex pairTileIndex)
    {
        (_tile, _pair) = (tileIndex, pairTileIndex);
        return this;
    }

    protected override Task PlayAsync(CancellationToken cancelToken)
    {
        PlaySwapSound();
        // Not awaited: both moves take the same time, so waiting for the second one covers this
        // one.
        MoveGem(_tile, _outOfBoundTime, PlaceOf(_pair), PlaceOf(_tile));
        return MoveGem(_pair, _outOfBoundTime, PlaceOf(_tile), PlaceOf(_pair)).WhenStopped();
    }
}
