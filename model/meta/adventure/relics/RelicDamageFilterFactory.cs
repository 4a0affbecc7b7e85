namespace Corvel.Model.Adventure.Relics;

using Corvel.Model.Battle.Damage;

/// <summary>Makes the acquired relics of one type into rules for damage.</summary>
public sealed class RelicDamageFilterFactory
{
    readonly RelicType relicType;
    readonly IRelicStorage relicStorage;
    readonly IEnumerable<AdventureRelicDefinition> definitions;

    public RelicDamageFilterFactory(
        RelicType relicType, IRelicStorage relicStorage, IEnumerable<AdventureRelicDefinition> definitions)
    {
        relicStorage.ThrowIfNull(nameof(relicStorage));
        definitions.ThrowIfNull(nameof(definitions));
        this.relicType = relicType;
        this.relicStorage = relicStorage;
        this.definitions = definitions;
    }

    public List<IDamageFilter> Create() =>
    [
        .. relicStorage.AcquiredRelics
            .Select(relic => definitions.First(definition => definition.Id == relic.Id))
            .Where(definition => definition.RelicType == relicType)
            .Select(definition => new DamageStatExpressionFilter(
                definition.Condition ?? "", definition.GetTargetDamageStat(), definition.Expression ?? "")),
    ];
}
