namespace Corvel.Model.Battle.Ability.Selector.Filter;

static class TargetLists
{
    /// <summary>Lets a result that may be produced on the way be looked at more than once.</summary>
    public static IReadOnlyList<T> AsList<T>(this IEnumerable<T> targets) => targets switch
    {
        List<T> list => list, // the usual case, and much sooner seen than the next
        IReadOnlyList<T> list => list,
        _ => [.. targets],
    };
}
