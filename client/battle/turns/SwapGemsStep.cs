/*
 * Slides two gems into each other's places, and swaps them on the board only in FinishStep, once
 * the movement is over.
 */
namespace Corvel.Battle.Cascade;

/// <summary>Two gems change places.</summary>
public sealed class SwapGemsStep : TweeningStep
{
    [Setting] float _animTime = 0.15f;

    GridIndex _tile;
    GridIndex _pair;

    public SwapGemsStep Init(GridIndex tile, GridIndex pair)
    {
        (_tile, _pair) = (tile, pair);
        return this;
    }

    protected override Task PlayAsync(CancellationToken cancelToken)
    {
        PlaySwapSound();
        MoveGem(_tile, _animTime, PlaceOf(_pair));
        // Both moves last equally long, so waiting for the second one covers the first.
        return MoveGem(_pair, _animTime, PlaceOf(_tile)).WhenStopped();
    }

    public override void FinishStep(CancellationToken cancelToken) => Board.SwapGems(_tile, _pair);
}

public sealed class SwapGemsTrigger(SwapGemsStep stepController, GridIndex tile, GridIndex pair) : ITurnStepTrigger
{
    public ITurnStep TriggerStep() => stepController.Init(tile, pair);
}
