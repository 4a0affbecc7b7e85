namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>Lets a piece of the map drift. Once it has left its bounds it comes in again from where it began.</summary>
public sealed class StoryMapObjectMover : Component
{
    [Setting] Vector2 _movementDirection = Vector2.UnitX;

    /// <summary>Units a second.</summary>
    [Setting] float _velocity = 10;

    /// <summary>How long it has been under way when the map opens.</summary>
    [Setting] float _secondsUnderWay;
    [Setting] float _minX = float.MinValue;
    [Setting] float _minY = float.MinValue;
    [Setting] float _maxX = float.MaxValue;
    [Setting] float _maxY = float.MaxValue;

    Vector2 _startPosition;

    Rectangle ImageRect => this.GetRequired<Rectangle>();

    protected override void OnStart()
    {
        _startPosition = ImageRect.AnchoredPosition;
        Move(_secondsUnderWay);
    }

    protected override void OnUpdate() => Move(Time.Delta);

    void Move(float seconds)
    {
        var position = ImageRect.AnchoredPosition + _movementDirection * (_velocity * seconds);
        var isInside = position.X >= _minX && position.X <= _maxX && position.Y >= _minY && position.Y <= _maxY;
        ImageRect.AnchoredPosition = isInside ? position : _startPosition;
    }
}
