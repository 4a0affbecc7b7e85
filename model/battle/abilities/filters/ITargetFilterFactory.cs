/*
 * Builds filters for enemies, characters and grid cells from rules; the fighters' filters also
 * need the owner's type, to tell friends from rivals.
 */
namespace Corvel.Model.Battle.Ability.Selector;

public interface ITargetFilterFactory
{
    ITargetFilter<EnemyBattleModel> CreateEnemyFilters(IReadOnlyList<string> expressions, Type ownerType);

    ITargetFilter<CharacterBattleModel> CreateCharacterFilters(IReadOnlyList<string> expressions, Type ownerType);

    ITargetFilter<GridIndex> CreateGemFilters(IReadOnlyGridModel<Gem> grid, IReadOnlyList<string> expressions);
}
