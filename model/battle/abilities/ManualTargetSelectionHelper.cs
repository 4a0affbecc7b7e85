/*
 * Answers questions about a character's activated ability through the ability registry: which kind
 * of pick it needs and which targets are valid now. The methods that list targets read the group
 * at index 0 of the Activated slot; the random pick first asks for the selector kind, then lists
 * the matching targets and wraps one in a ManualTargetSelection. Nothing is kept between calls,
 * and no ability is executed here.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>Tells what the player may pick for a character's activated ability, and picks for the automatic player.</summary>
public static class ManualTargetSelectionHelper
{
    /// <summary>Only the first effect group of an ability may leave its target to the player.</summary>
    const int FirstEffectGroupIndex = 0;

    public static TargetSelectorId GetActivatedAbilityTargetSelector(
        CharacterBattleModel character, IReadOnlyAbilityRegistry abilityRegistry)
    {
        abilityRegistry.ThrowIfNull("");
        return abilityRegistry.GetFirstTargetSelector(character, SlotId.Activated);
    }

    /// <summary>
    /// A grid target is a whole list of cells, so the cells to choose from are the first list that
    /// comes back; when there is none, the result is empty, not null.
    /// </summary>
    public static IReadOnlyList<GridIndex> GetValidGridTargetsForManualActivatedAbility(
        CharacterBattleModel abilityOwner, IReadOnlyAbilityRegistry abilityRegistry) =>
        GetAllValidTargets<List<GridIndex>>(abilityOwner, abilityRegistry).FirstOrDefault() ?? [];

    public static IReadOnlyList<EnemyBattleModel> GetValidEnemyTargetsForManualActivatedAbility(
        CharacterBattleModel abilityOwner, IReadOnlyAbilityRegistry abilityRegistry) =>
        [.. GetAllValidTargets<EnemyBattleModel>(abilityOwner, abilityRegistry)];

    /// <summary>False when the ability needs a target and there is none.</summary>
    public static bool TryGetRandomTargetForManualActivatedAbility(
        CharacterBattleModel abilityOwner,
        IReadOnlyAbilityRegistry abilityRegistry,
        IReadOnlyEnemyGrid enemyGrid,
        IRandomModel random,
        out ManualTargetSelection target)
    {
        // Set first, so that both false returns leave the empty selection.
        target = default;
        switch (GetActivatedAbilityTargetSelector(abilityOwner, abilityRegistry).ManualSelectorType())
        {
            case ManualSelectorType.Gem:
                var cells = GetValidGridTargetsForManualActivatedAbility(abilityOwner, abilityRegistry);
                if (cells.Count == 0) return false;
                target = new ManualTargetSelection(GetRandomTarget(cells, random));
                return true;
            case ManualSelectorType.Enemy:
                var enemies = GetValidEnemyTargetsForManualActivatedAbility(abilityOwner, abilityRegistry);
                if (enemies.Count == 0) return false;
                // The selection holds a place on the board while the enemy is known by LocalId, so
                // the grid translates one into the other.
                target = new ManualTargetSelection(enemyGrid.EnemyIndexFromId(GetRandomTarget(enemies, random).LocalId));
                return true;
            // Other kinds need no pick: true with the empty selection means that the ability can
            // be used without one.
            default:
                return true;
        }
    }

    /// <summary>Draws no random number when there is no choice.</summary>
    static T GetRandomTarget<T>(IReadOnlyList<T> validTargets, IRandomModel random) =>
        validTargets.Count == 1 ? validTargets[0] : validTargets[random.Next(validTargets.Count)];

    static IEnumerable<T> GetAllValidTargets<T>(CharacterBattleModel abilityOwner, IReadOnlyAbilityRegistry abilityRegistry)
    {
        abilityRegistry.ThrowIfNull("");
        return abilityRegistry.GetAllValidTargets<T>(abilityOwner, SlotId.Activated, FirstEffectGroupIndex);
    }
}
