namespace Corvel.Model.Adventure.Relics;

/// <summary>Makes the acquired relics of one type into rules for the stats of characters.</summary>
public sealed class RelicEntityModelFilterFactory
{
    readonly RelicType _relicType;
    readonly IRelicStorage _relicStorage;
    readonly IEnumerable<AdventureRelicDefinition> _definitions;

    public RelicEntityModelFilterFactory(
        RelicType relicType, IRelicStorage relicStorage, IEnumerable<AdventureRelicDefinition> definitions)
    {
        relicStorage.ThrowIfNull(nameof(relicStorage));
        definitions.ThrowIfNull(nameof(definitions));
        _relicType = relicType;
        _relicStorage = relicStorage;
        _definitions = definitions;
    }

    public List<IEntityModelFilter<CharacterBattleModel>> Create() =>
    [
        .. _relicStorage.AcquiredRelics
            .Select(relic => _definitions.First(definition => definition.Id == relic.Id))
            .Where(definition => definition.RelicType == _relicType)
            .Select(definition => new EntityModelExpressionFilter<CharacterBattleModel>(
                definition.Condition ?? "", definition.GetTargetEntityStat(), definition.Expression ?? "")),
    ];
}
