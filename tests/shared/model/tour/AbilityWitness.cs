/*
 * Wraps the effects of a battle's abilities in place, so that running one notes its name in a
 * shared set, and lists the defined effects whose names are not in it. Watch has to come before
 * the effects run, as earlier ones leave no trace. The names tie both halves together: Watch
 * counts groups and effects in the running ability, FindUnseen in its definition, so the two must
 * keep the same order. The set gathers over all battles that one witness watches.
 */
namespace Corvel.Tests;

/// <summary>Sees which effects of which abilities found somebody to work on.</summary>
sealed class AbilityWitness
{
    readonly HashSet<string> seen = [];

    /// <summary>Everything that the abilities can do and nobody has seen yet, one line for each effect.</summary>
    public IEnumerable<string> FindUnseen(IEnumerable<AbilityDefinition> abilities) =>
        from ability in abilities
        from @group in ability.Effects.EffectGroups.Index()
        from effect in @group.Item.EffectDefinitions.Index()
        where !seen.Contains(Name(ability.Id, @group.Index, effect.Index))
        let trigger = ability.Effects.TriggerDefinition is { TriggerId: not TriggerId.None } definition ? $" after {definition.TriggerId}" : ""
        select $"{ability.Id}: {effect.Item.EffectId} {effect.Item.Arguments.ToString(Newtonsoft.Json.Formatting.None)} on {@group.Item.TargetSelectorId}{trigger}";

    public void Watch(BattleModel battle)
    {
        var registry = (AbilityRegistry)battle.AbilityRegistry;
        foreach (var entity in battle.BattleTeam.Models.Concat<IBattleEntity>(battle.EnemyGrid.Models).Concat(battle.EnvironmentAbilities.EnvironmentAbilityOwners))
        {
            // An entity for which the registry returns null counts as one without abilities.
            foreach (var receipt in registry.GetRegisteredAbilities(entity)?.Values ?? [])
                Watch(receipt.Ability);
        }
        // Whoever comes later announces what he can do.
        battle.AbilitySystem.OnAbilityTriggered += (_, info) => Watch(info.Ability);
    }

    void Watch(IAbility? ability)
    {
        // Without an ability the count is null, the comparison is false and the loop ends at once.
        for (var i = 0; i < ability?.Children.Count; i++)
        {
            switch (ability.Children[i])
            {
                case EffectGroup<CharacterBattleModel> characters: Watch(ability, i, characters.Effects); break;
                case EffectGroup<EnemyBattleModel> enemies: Watch(ability, i, enemies.Effects); break;
                case EffectGroup<List<GridIndex>> gems: Watch(ability, i, gems.Effects); break;
                case var unknown: throw new NotSupportedException($"Nobody watches over {unknown}.");
            }
        }
    }

    /// <summary>Stands between a group and its effects.</summary>
    void Watch<T>(IAbility ability, int group, IReadOnlyList<IEffect<T>> effects)
    {
        // Replacing needs the array itself, so the cast throws if a group keeps its effects in
        // another kind of list.
        var places = (IEffect<T>[])effects;
        for (var i = 0; i < places.Length; i++)
        {
            // An ability comes here again whenever it is triggered, and must not gather one
            // wrapper upon another.
            if (places[i] is not SeenEffect<T>)
                places[i] = new SeenEffect<T>(places[i], seen, Name(ability.AbilityId, group, i));
        }
    }

    /// <summary>
    /// Both numbers count from zero: the first effect of the second group of ability x is "x 1 0".
    /// </summary>
    static string Name(string ability, int group, int effect) => $"{ability} {group} {effect}";

    sealed class SeenEffect<T>(IEffect<T> effect, HashSet<string> seen, string name) : IEffect<T>
    {
        public void Execute(T target, IAbilityContext abilityContext)
        {
            seen.Add(name);
            effect.Execute(target, abilityContext);
        }
    }
}
