namespace Corvel.Model.Adventure.Relics;

using Corvel.Model.Battle.Characters;
using Corvel.Model.Battle.Entity;

/// <summary>Makes the acquired relics of one type into rules for the stats of characters.</summary>
public sealed class RelicEntityModelFilterFactory
{
    readonly RelicType relicType;
    readonly IRelicStorage relicStorage;
    readonly IEnumerable<AdventureRelicDefinition> definitions;

    public RelicEntityModelFilterFactory(
        RelicType relicType, IRelicStorage relicStorage, IEnumerable<AdventureRelicDefinition> definitions)
    {
        relicStorage.ThrowIfNull(nameof(relicStorage));
        definitions.ThrowIfNull(nameof(definitions));
        this.relicType = relicType;
        this.relicStorage = relicStorage;
        this.definitions = definitions;
    }

    public List<IEntityModelFilter<CharacterBattleModel>> Create() =>
    [
        .. relicStorage.AcquiredRelics
            .Select(relic => definitions.First(definition => definition.Id == relic.Id))
            .Where(definition => definition.RelicType == relicType)
            .Select(definition => new EntityModelExpressionFilter<CharacterBattleModel>(
                definition.Condition ?? "", definition.GetTargetEntityStat(), definition.Expression ?? "")),
    ];
}
