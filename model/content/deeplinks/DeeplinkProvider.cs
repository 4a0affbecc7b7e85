namespace Corvel.Model;

using Corvel.Model.Ged;

/// <summary>The links from outside the game, found by id.</summary>
[ContentTypeProvider("DeeplinkData", "JsonDeeplinkData", "JsonDeeplinkData", typeof(DeeplinkContainer), false)]
public sealed class DeeplinkProvider : IDeeplinkDefinitionProvider, IContentProvider
{
    readonly OrderedDictionary<string, DeeplinkDefinition> definitions;

    public DeeplinkProvider(DeeplinkContainer container) =>
        definitions = container.Definitions.ToOrderedDictionary(definition => definition.Id);

    public IReadOnlyDictionary<string, DeeplinkDefinition> Definitions => definitions;

    public DeeplinkDefinition? GetDefinition(string id) => definitions.GetValueOrDefault(id);

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new Dictionary<string, object?>
    {
        [nameof(Definitions)] = definitions,
    };
}
