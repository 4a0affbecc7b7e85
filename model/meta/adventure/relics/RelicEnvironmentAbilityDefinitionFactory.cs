namespace Corvel.Model.Adventure.Relics;

/// <summary>Brings the abilities of the acquired relics into a battle.</summary>
public sealed class RelicEnvironmentAbilityDefinitionFactory
{
    readonly IRelicStorage _relicStorage;
    readonly IEnumerable<AdventureRelicDefinition> _definitions;

    public RelicEnvironmentAbilityDefinitionFactory(
        IRelicStorage relicStorage, IEnumerable<AdventureRelicDefinition> definitions)
    {
        relicStorage.ThrowIfNull(nameof(relicStorage));
        definitions.ThrowIfNull(nameof(definitions));
        _relicStorage = relicStorage;
        _definitions = definitions;
    }

    public List<EnvironmentAbilityDefinition> Create() =>
    [
        .. _relicStorage.AcquiredRelics
            .Where(relic => FindDefinition(relic).RelicType == RelicType.Ability)
            .Select(relic => new EnvironmentAbilityDefinition(relic.Id)),
    ];

    AdventureRelicDefinition FindDefinition(Relic relic) =>
        _definitions.FirstOrDefault(definition => definition.Id == relic.Id)
        ?? throw new InvalidOperationException($"No AdventureRelicDefinition found with id: {relic.Id}");
}
