namespace Corvel.Model;

/// <summary>The links from outside the game, found by id.</summary>
[ContentTypeProvider("DeeplinkData", "JsonDeeplinkData", "JsonDeeplinkData", typeof(DeeplinkContainer), false)]
public sealed class DeeplinkProvider : IDeeplinkDefinitionProvider, IContentProvider
{
    readonly OrderedDictionary<string, DeeplinkDefinition> _definitions;

    /// <summary>Who types a link does not look at its capitals.</summary>
    public DeeplinkProvider(DeeplinkContainer container) =>
        _definitions = new(container.Definitions.ToOrderedDictionary(definition => definition.Id), StringComparer.OrdinalIgnoreCase);

    public IReadOnlyDictionary<string, DeeplinkDefinition> Definitions => _definitions;

    public DeeplinkDefinition? GetDefinition(string id) => _definitions.GetValueOrDefault(id);

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new Dictionary<string, object?>
    {
        [nameof(Definitions)] = _definitions,
    };
}
