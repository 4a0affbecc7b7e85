namespace Orlend.Sdk.ModelFramework;

/// <summary>A named search for discoverable records of type <typeparamref name="T"/>.</summary>
public sealed class DiscoveryQueryBuilder<T>
{
    readonly Dictionary<string, object?> _parameters = new() { ["@typeName"] = typeof(T).Name };

    public string QueryName { get; }

    public DiscoveryQueryBuilder(string queryName) => QueryName = queryName;

    public DiscoveryQueryBuilder<T> WithParameter<TValue>(string key, TValue value)
    {
        _parameters.Add(key, value);
        return this;
    }

    public Dictionary<string, object?> Build() => _parameters;
}
