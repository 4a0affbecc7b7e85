namespace Corvel.Model.Adventure.Relics;

using Corvel.Model.Battle.Ability;

/// <summary>Brings the abilities of the acquired relics into a battle.</summary>
public sealed class RelicEnvironmentAbilityDefinitionFactory
{
    readonly IRelicStorage relicStorage;
    readonly IEnumerable<AdventureRelicDefinition> definitions;

    public RelicEnvironmentAbilityDefinitionFactory(
        IRelicStorage relicStorage, IEnumerable<AdventureRelicDefinition> definitions)
    {
        relicStorage.ThrowIfNull(nameof(relicStorage));
        definitions.ThrowIfNull(nameof(definitions));
        this.relicStorage = relicStorage;
        this.definitions = definitions;
    }

    public List<EnvironmentAbilityDefinition> Create() =>
    [
        .. relicStorage.AcquiredRelics
            .Where(relic => FindDefinition(relic).RelicType == RelicType.Ability)
            .Select(relic => new EnvironmentAbilityDefinition(relic.Id)),
    ];

    AdventureRelicDefinition FindDefinition(Relic relic) =>
        definitions.FirstOrDefault(definition => definition.Id == relic.Id)
        ?? throw new InvalidOperationException($"No AdventureRelicDefinition found with id: {relic.Id}");
}
