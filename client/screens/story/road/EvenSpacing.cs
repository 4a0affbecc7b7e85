namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>Walks along a line piece by piece and drops a point at every full distance.</summary>
sealed class EvenSpacing(float spacing)
{
    readonly List<Vector2> points = [];
    Vector2 previous;
    float distance;

    public Vector2[] Points => [.. points];

    public void StartAt(Vector2 position, bool dropPoint)
    {
        (previous, distance) = (position, 0);
        if (dropPoint) points.Add(position);
    }

    /// <param name="steps">How many straight steps stand for the piece.</param>
    public void Walk(Func<float, Vector2> piece, int steps)
    {
        for (var step = 1; step <= steps; step++)
        {
            var next = piece((float)step / steps);
            distance += Vector2.Distance(previous, next);
            while (distance >= spacing)
            {
                var overshoot = distance - spacing;
                previous = next + Utility.Normalised(previous - next) * overshoot;
                points.Add(previous);
                distance = overshoot;
            }
            previous = next;
        }
    }
}
