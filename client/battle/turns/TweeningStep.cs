namespace Corvel.Battle.Cascade;

using System.Numerics;

/// <summary>A step that lasts as long as its gems move.</summary>
public abstract class TweeningStep : Component, ITurnStep
{
    [Setting] GemGridController _gemGridController = null!;
    [Setting] string _swapAudioEvent = "";

    Tween? _currentAnimation;

    public bool Completed => _currentAnimation is null;

    protected GemGridController Board => _gemGridController;

    public abstract void StartStep(CancellationToken cancelToken);

    public virtual void FinishStep(CancellationToken cancelToken)
    {
    }

    /// <summary>The step ends with this tween.</summary>
    protected void SetCompletionTweener(Tween tween)
    {
        if (_currentAnimation is not null) throw new InvalidOperationException("Previous animation is not finished, can't run");
        _currentAnimation = tween;
        tween.ChainOnComplete(() => _currentAnimation = null);
    }

    protected void PlaySwapSound() => Board.AudioManager.Events.Play(_swapAudioEvent);

    protected Vector3 PlaceOf(GridIndex cell) => Board.Grid.GetTilePositionWorld(cell);

    /// <summary>Moves the gem of a cell through some places, each in the same time.</summary>
    protected Tween MoveGem(GridIndex cell, float time, params ReadOnlySpan<Vector3> places)
    {
        var gem = Board.GemControllers.GetTileAt(cell)!.Owner;
        var way = new TweenSequence { Target = gem };
        foreach (var place in places)
        {
            var leg = gem.MoveTo(place, time);
            leg.Ease = Ease.InOutCubic;
            way.Append(leg);
        }
        return way;
    }
}
