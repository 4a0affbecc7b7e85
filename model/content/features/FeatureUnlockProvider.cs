/*
 * Looks up unlock definitions by feature, or by record id in two steps: the id gives the feature,
 * and the feature gives the definition. Both maps are built once from the same container and only
 * read afterwards.
 */
namespace Corvel.Model;

/// <summary>When each feature of the game opens.</summary>
[ContentTypeProvider("FeatureUnlockData", "JsonFeatureUnlockData", "JsonFeatureUnlockData", typeof(FeatureUnlockContainer), false)]
public sealed class FeatureUnlockProvider : IFeatureUnlockDefinitionProvider, IContentProvider
{
    readonly OrderedDictionary<FeatureUnlock, FeatureUnlockDefinition> _definitions;
    readonly Dictionary<string, FeatureUnlock> _idStringToEnumLookup;

    public FeatureUnlockProvider(FeatureUnlockContainer container)
    {
        _definitions = container.Definitions.ToOrderedDictionary(definition => definition.Feature);
        // ToDictionary throws on a repeated or null id, so such content fails when the provider is
        // built.
        _idStringToEnumLookup = container.Definitions.ToDictionary(definition => definition.Id, definition => definition.Feature);
    }

    public IReadOnlyDictionary<FeatureUnlock, FeatureUnlockDefinition> Definitions => _definitions;

    public IReadOnlyDictionary<string, FeatureUnlock> IdStringToEnumLookup => _idStringToEnumLookup;

    /// <summary>
    /// Throws for a feature without a record; the overload by id ends here too.
    /// </summary>
    public FeatureUnlockDefinition GetDefinition(FeatureUnlock feature) => _definitions[feature];

    /// <summary>Finds a feature by the id of its record.</summary>
    public FeatureUnlockDefinition GetDefinition(string feature) => GetDefinition(_idStringToEnumLookup[feature]);

    /// <summary>
    /// Hands out the definitions alone, under their property name; the id lookup is derived from
    /// them.
    /// </summary>
    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new Dictionary<string, object?>
    {
        [nameof(Definitions)] = _definitions,
    };
}
