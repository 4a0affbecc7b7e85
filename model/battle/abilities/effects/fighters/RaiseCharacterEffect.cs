/*
 * Brings a fallen character back through the battle team, with the share of health that the
 * definition sets.
 */
namespace Corvel.Model.Battle.Ability.Effects;

public sealed class RaiseCharacterEffect : IEffect<CharacterBattleModel>
{
    readonly IReadWriteBattleTeam _battleTeam;
    readonly RaiseCharacterEffectDefinition _definition;

    public RaiseCharacterEffect(IReadWriteBattleTeam battleTeam, RaiseCharacterEffectDefinition definition)
    {
        definition.ThrowIfInvalid();
        battleTeam.ThrowIfNull(nameof(battleTeam));
        _battleTeam = battleTeam;
        _definition = definition;
    }

    public void Execute(CharacterBattleModel target, IAbilityContext abilityContext)
    {
        target.ThrowIfNull(nameof(target));
        abilityContext.ThrowIfNull(nameof(abilityContext));
        // The check is the reverse of the one in HealingEffect: the living are skipped. The team
        // finds the character by its LocalId.
        if (!target.IsAlive) _battleTeam.DoRaiseCharacter(target.LocalId, _definition.ResultingHealthNormalized);
    }
}
