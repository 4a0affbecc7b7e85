/*
 * Plays the swap sound and moves one gem towards a neighbouring place and back.
 */
namespace Corvel.Battle.Cascade;

/// <summary>A gem bumps against the edge of the board.</summary>
public sealed class OutOfBoundStep : TweeningStep
{
    [Setting] float _invalidSwapTime = 0.15f;

    GridIndex _from;
    GridIndex _to;

    public OutOfBoundStep Init(GridIndex from, GridIndex to)
    {
        (_from, _to) = (from, to);
        return this;
    }

    protected override Task PlayAsync(CancellationToken cancelToken)
    {
        PlaySwapSound();
        // From x = 2 towards x = 3 the gem turns round at 2.5.
        var halfWay = (PlaceOf(_from) + PlaceOf(_to)) / 2;
        return MoveGem(_from, _invalidSwapTime, halfWay, PlaceOf(_from)).WhenStopped();
    }
}
