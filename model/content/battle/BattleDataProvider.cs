/*
 * Serves battle levels by id and the optional configurations of missions, both taken from one
 * container at construction. A list that is null there counts as empty. An unknown level id is an
 * error and throws, while a mission without a configuration is normal and gives false.
 */
namespace Corvel.Model;

using System.Diagnostics.CodeAnalysis;

[ContentTypeProvider("BattleData", "JsonBattleData", "JsonBattleData", typeof(BattleDataContainer), false)]
public sealed class BattleDataProvider : IBattleDataProvider, IContentProvider
{
    readonly OrderedDictionary<string, BattleLevelDefinition> _battleLevelDefinitionsById;
    readonly IReadOnlyList<BattleLevelOptionalConfigurations> _optionalConfigurations;

    public BattleDataProvider(BattleDataContainer container)
    {
        _battleLevelDefinitionsById = (container.BattleLevelDefinitions ?? []).ToOrderedDictionary(level => level.Id);
        _optionalConfigurations = container.BattleLevelOptionalConfigurations ?? [];
    }

    public IReadOnlyCollection<BattleLevelDefinition> BattleLevelDefinitions => _battleLevelDefinitionsById.Values;

    public BattleLevelDefinition GetBattleLevelDefinition(string id) =>
        _battleLevelDefinitionsById.GetValueOrDefault(id)
        ?? throw new InvalidOperationException($"Level definition with id {id} not found");

    public bool TryGetBattleLevelOptionalConfigurationsByMissionId(
        string missionId, [NotNullWhen(true)] out BattleLevelOptionalConfigurations? configurations)
    {
        // This is a linear search, and when two records name the same mission the first in content
        // order wins.
        configurations = _optionalConfigurations.FirstOrDefault(configuration => configuration.MissionId == missionId);
        return configurations is not null;
    }

    public IEnumerable<IValidData> GetDataForValidation() => [.. BattleLevelDefinitions, .. _optionalConfigurations];

    /// <summary>
    /// The key is the name of the private field, so renaming the field also renames the collection
    /// for whoever reads it.
    /// </summary>
    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new Dictionary<string, object?>
    {
        [nameof(_battleLevelDefinitionsById)] = _battleLevelDefinitionsById,
    };
}
