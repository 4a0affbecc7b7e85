namespace Corvel.Battle.Cascade;

using System.Numerics;

/// <summary>A step that lasts as long as its gems move.</summary>
public abstract class TweeningStep : TurnStep
{
    [Setting] GemGridController _gemGridController = null!;
    [Setting] string _swapAudioEvent = "";

    protected GemGridController Board => _gemGridController;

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
