/*
 * Looks through the effects of all owned abilities for the two kinds of damage, and judges each by
 * who owns the ability and whom its group targets. Other effects pass unseen. One ability can
 * yield several mistakes, one for each damaging effect.
 */
namespace Corvel.Client.Tests.Content;

using static Corvel.Model.Ged.Ability.TargetSelectorId;

/// <summary>Has everybody who strikes an attack, and never themselves before them?</summary>
sealed class ImpossibleStrikes : IContentCheck
{
    /// <summary>
    /// Selectors that can pick a hero, and so the striking hero too; forbidden to heroes, allowed
    /// to foes.
    /// </summary>
    static readonly TargetSelectorId[] AmongHeroes =
    [
        RandomCharacter, RandomNonduplicateCharacter, LowestHealthCharacter, HighestHealthCharacter, HighestAttackCharacter,
        WeightedRandomCharacter, WeightedRandomNonduplicateCharacter, AllCharactersWithSourceColor,
    ];

    /// <summary>
    /// The counterpart for foes. A new selector that can pick its own user belongs in one of these
    /// lists, or it goes unnoticed.
    /// </summary>
    static readonly TargetSelectorId[] AmongFoes =
        [RandomEnemy, RandomNonduplicateEnemy, LowestHealthEnemy, HighestHealthEnemy, HighestAttackEnemy, AllEnemiesWithSourceColor];

    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from owned in OwnedAbility.All(content)
        from part in owned.Effects
        where part.Effect.EffectId is EffectId.Damage or EffectId.DamageWithTempEffectStackBonus
        let mistake = FindMistake(owned, part.Group.TargetSelectorId)
        where mistake is not null
        select mistake;

    /// <summary>
    /// Owners without an attack are refused first, whatever the target. After that the side
    /// decides: RandomEnemy is fine for a hero and a mistake for a foe, while TargetSelf is a
    /// mistake for both.
    /// </summary>
    static string? FindMistake(OwnedAbility owned, TargetSelectorId target) => owned.Owner.Read switch
    {
        not (CharacterDefinition or EnemyDefinition) => owned.Mistake("it strikes, and only heroes and foes have an attack", "Write AddTemporaryEffect or AlterMana in place of the damage"),
        CharacterDefinition when target == TargetSelf || AmongHeroes.Contains(target) => owned.Mistake($"{target} may choose the one who strikes", "Write RandomAlly, or strike foes"),
        EnemyDefinition when target == TargetSelf || AmongFoes.Contains(target) => owned.Mistake($"{target} may choose the one who strikes", "Write RandomAlly, or strike heroes"),
        _ => null,
    };
}
