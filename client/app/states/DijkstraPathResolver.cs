namespace Orlend.Sdk.StateManagement;

/// <summary>Finds the cheapest way through a small graph of one-way edges.</summary>
public sealed class DijkstraPathResolver<T> where T : notnull
{
    const int Unreached = int.MaxValue;

    readonly Dictionary<T, Dictionary<T, int>> _vertices = [];

    public void AddVertex(T name) => _vertices.TryAdd(name, []);

    /// <summary>Costs must not be negative. A second edge between the same two replaces the first.</summary>
    public void AddEdge(T from, T to, int cost)
    {
        AddVertex(from);
        AddVertex(to);
        _vertices[from][to] = cost;
    }

    /// <summary>The way backwards, from <paramref name="finish"/> to the vertex after <paramref name="start"/>; null when there is none.</summary>
    public List<T>? FindShortestPath(T start, T finish)
    {
        var same = EqualityComparer<T>.Default;
        var distances = _vertices.Keys.ToDictionary(vertex => vertex, vertex => same.Equals(vertex, start) ? 0 : Unreached);
        var predecessors = new Dictionary<T, T>();
        var remaining = _vertices.Keys.ToList();

        while (remaining.Count > 0)
        {
            var nearest = remaining.MinBy(vertex => distances[vertex])!;
            remaining.Remove(nearest);
            if (distances[nearest] == Unreached) return null;
            if (same.Equals(nearest, finish)) return WayBack(predecessors, finish);

            foreach (var (neighbour, cost) in _vertices[nearest])
            {
                var distance = distances[nearest] + cost;
                if (distance >= distances[neighbour]) continue;
                distances[neighbour] = distance;
                predecessors[neighbour] = nearest;
            }
        }
        return null;
    }

    static List<T> WayBack(Dictionary<T, T> predecessors, T finish)
    {
        var path = new List<T>();
        for (var vertex = finish; predecessors.TryGetValue(vertex, out var predecessor); vertex = predecessor)
            path.Add(vertex);
        return path;
    }
}
