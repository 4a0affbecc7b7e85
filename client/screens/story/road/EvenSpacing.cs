namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>Walks along a line piece by piece and drops a point at every full distance.</summary>
sealed class EvenSpacing(float spacing)
{
    readonly float _spacing = spacing > 0 ? spacing : throw new ArgumentOutOfRangeException(nameof(spacing), spacing, "Points without a distance never reach the end of the road.");
    readonly List<Vector2> _points = [];
    Vector2 _previous;
    float _distance;

    public Vector2[] Points => [.. _points];

    public void StartAt(Vector2 position, bool dropPoint)
    {
        (_previous, _distance) = (position, 0);
        if (dropPoint) _points.Add(position);
    }

    /// <param name="steps">How many straight steps stand for the piece.</param>
    public void Walk(Func<float, Vector2> piece, int steps)
    {
        for (var step = 1; step <= steps; step++)
        {
            var next = piece((float)step / steps);
            _distance += Vector2.Distance(_previous, next);
            while (_distance >= _spacing)
            {
                var overshoot = _distance - _spacing;
                _previous = next + Utility.Normalised(_previous - next) * overshoot;
                _points.Add(_previous);
                _distance = overshoot;
            }
            _previous = next;
        }
    }
}
