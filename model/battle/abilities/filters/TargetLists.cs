namespace Corvel.Model.Battle.Ability.Selector.Filter;

static class TargetLists
{
    /// <summary>Lets a result that may be produced on the way be looked at more than once.</summary>
    public static IReadOnlyList<T> AsList<T>(this IEnumerable<T> targets) => targets as IReadOnlyList<T> ?? [.. targets];
}
