namespace Corvel.Model.Battle.Ability.Selector;

using Corvel.Model.Battle.Ability.Selector.Filter;
using Corvel.Model.Battle.Characters;
using Corvel.Model.Battle.Enemy;
using Corvel.Model.Battle.Match3;
using Corvel.Model.Battle.Match3.Generic;

public interface ITargetFilterFactory
{
    ITargetFilter<EnemyBattleModel> CreateEnemyFilters(IReadOnlyList<string> expressions, Type ownerType);

    ITargetFilter<CharacterBattleModel> CreateCharacterFilters(IReadOnlyList<string> expressions, Type ownerType);

    ITargetFilter<GridIndex> CreateGemFilters(IReadOnlyGridModel<Gem> grid, IReadOnlyList<string> expressions);
}
