namespace Corvel.Model.Adventure.Relics;

/// <summary>Makes the acquired relics of one type into rules for damage.</summary>
public sealed class RelicDamageFilterFactory
{
    readonly RelicType _relicType;
    readonly IRelicStorage _relicStorage;
    readonly IEnumerable<AdventureRelicDefinition> _definitions;

    public RelicDamageFilterFactory(
        RelicType relicType, IRelicStorage relicStorage, IEnumerable<AdventureRelicDefinition> definitions)
    {
        relicStorage.ThrowIfNull(nameof(relicStorage));
        definitions.ThrowIfNull(nameof(definitions));
        _relicType = relicType;
        _relicStorage = relicStorage;
        _definitions = definitions;
    }

    public List<IDamageFilter> Create() =>
    [
        .. _relicStorage.AcquiredRelics
            .Select(relic => _definitions.First(definition => definition.Id == relic.Id))
            .Where(definition => definition.RelicType == _relicType)
            .Select(definition => new DamageStatExpressionFilter(
                definition.Condition ?? "", definition.GetTargetDamageStat(), definition.Expression ?? "")),
    ];
}
