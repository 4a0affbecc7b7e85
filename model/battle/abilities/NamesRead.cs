namespace Corvel.Model.Battle.Ability;

using Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>The variables and methods that some rules read.</summary>
sealed class NamesRead
{
    readonly HashSet<string> names = [];
    readonly Dictionary<string[], int[]> indicesByList = [];

    public NamesRead(params IEnumerable<Expression> rules)
    {
        foreach (var rule in rules)
            rule.AddNamesRead(names);
    }

    public IEnumerator<string> GetEnumerator() => names.GetEnumerator();

    public bool Contains(string name) => names.Contains(name);

    /// <summary>The places in the list of those names that are read. The list must be one that lasts.</summary>
    public int[] IndicesIn(string[] list)
    {
        if (!indicesByList.TryGetValue(list, out var indices))
            indicesByList.Add(list, indices = FindIndices(list));
        return indices;
    }

    int[] FindIndices(string[] list)
    {
        var indices = new List<int>();
        for (var i = 0; i < list.Length; i++)
        {
            if (names.Contains(list[i]))
                indices.Add(i);
        }
        return [.. indices];
    }
}
