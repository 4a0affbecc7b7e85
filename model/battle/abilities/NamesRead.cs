namespace Corvel.Model.Battle.Ability;

/// <summary>The variables and methods that some rules read.</summary>
sealed class NamesRead
{
    readonly HashSet<string> _names = [];
    readonly Dictionary<string[], int[]> _indicesByList = [];

    public NamesRead(params IEnumerable<Expression> rules)
    {
        foreach (var rule in rules)
            rule.AddNamesRead(_names);
    }

    public IEnumerator<string> GetEnumerator() => _names.GetEnumerator();

    public bool Contains(string name) => _names.Contains(name);

    /// <summary>The places in the list of those names that are read. The list must be one that lasts.</summary>
    public int[] IndicesIn(string[] list)
    {
        if (!_indicesByList.TryGetValue(list, out var indices)) _indicesByList.Add(list, indices = FindIndices(list));
        return indices;
    }

    int[] FindIndices(string[] list)
    {
        var indices = new List<int>();
        for (var i = 0; i < list.Length; i++)
        {
            if (_names.Contains(list[i])) indices.Add(i);
        }
        return [.. indices];
    }
}
