namespace Corvel.Model;

using Corvel.Model.Ged;

/// <summary>When each feature of the game opens.</summary>
[ContentTypeProvider("FeatureUnlockData", "JsonFeatureUnlockData", "JsonFeatureUnlockData", typeof(FeatureUnlockContainer), false)]
public sealed class FeatureUnlockProvider : IFeatureUnlockDefinitionProvider, IContentProvider
{
    readonly OrderedDictionary<FeatureUnlock, FeatureUnlockDefinition> definitions;
    readonly Dictionary<string, FeatureUnlock> idStringToEnumLookup;

    public FeatureUnlockProvider(FeatureUnlockContainer container)
    {
        definitions = container.Definitions.ToOrderedDictionary(definition => definition.Feature);
        idStringToEnumLookup = container.Definitions.ToDictionary(definition => definition.Id, definition => definition.Feature);
    }

    public IReadOnlyDictionary<FeatureUnlock, FeatureUnlockDefinition> Definitions => definitions;

    public IReadOnlyDictionary<string, FeatureUnlock> IdStringToEnumLookup => idStringToEnumLookup;

    public FeatureUnlockDefinition GetDefinition(FeatureUnlock feature) => definitions[feature];

    /// <summary>Finds a feature by the id of its record.</summary>
    public FeatureUnlockDefinition GetDefinition(string feature) => GetDefinition(idStringToEnumLookup[feature]);

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new Dictionary<string, object?>
    {
        [nameof(Definitions)] = definitions,
    };
}
