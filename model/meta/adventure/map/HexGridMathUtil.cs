namespace Corvel.Model.CoordMath;

/// <summary>Distances on a map whose odd lines stand half a tile further right.</summary>
public static class HexGridMathUtil
{
    /// <summary>The tile itself and all that can be reached in so many steps, line after line, whether they are on the map or not.</summary>
    public static IEnumerable<TileIndex> GetAllTileIndicesWithinDistance(TileIndex center, int distanceFromCenter)
    {
        distanceFromCenter.ThrowIfNotPositive(nameof(distanceFromCenter));
        return Walk(center, distanceFromCenter);
    }

    static IEnumerable<TileIndex> Walk(TileIndex center, int distance)
    {
        for (var line = -distance; line <= distance; line++)
        {
            var y = center.Y + line;
            var shift = (y >> 1) - (center.Y >> 1);
            var last = System.Math.Min(distance, distance - line);
            for (var step = System.Math.Max(-distance, -distance - line); step <= last; step++)
                yield return new TileIndex(center.X + step + shift, y);
        }
    }
}
