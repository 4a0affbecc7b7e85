/*
 * Carries a route as an ordered list of state ids and a dictionary of string parameters. Made
 * without arguments it can grow through the chained With methods, which change this instance and
 * return it; made with arguments, both collections are read-only wrappers.
 */
namespace Orlend.Sdk.StateManagement;

using System.Collections.ObjectModel;

/// <summary>Where to go: a top-level state, then the nested states to enter on top of it.</summary>
public sealed class StateRouting
{
    public StateRouting()
    {
        RoutePath = new List<string>();
        Parameters = new Dictionary<string, string>();
    }

    /// <summary>A routing that nobody can extend.</summary>
    public StateRouting(IDictionary<string, string>? parameters, params string[] routePath)
    {
        // The wrapper makes WithPath throw NotSupportedException, as Add on a read-only list does.
        RoutePath = Array.AsReadOnly(routePath);
        Parameters = parameters is null ? null : new ReadOnlyDictionary<string, string>(parameters);
    }

    public IList<string> RoutePath { get; }

    public IDictionary<string, string>? Parameters { get; }

    public StateRouting WithPath(string segmentId)
    {
        RoutePath.Add(segmentId);
        return this;
    }

    public StateRouting WithParameter(string key, string value)
    {
        if (string.IsNullOrEmpty(key)) throw new ArgumentException("Key may not be null or empty string", nameof(key));
        // Null parameters come from the second constructor only, so a routing made without
        // arguments passes this check.
        if (Parameters is null) throw new NotSupportedException("This routing has no parameters to extend.");
        Parameters[key] = value;
        return this;
    }

    public override string ToString() => "Routing: " + string.Join(" -> ", RoutePath);
}
