namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Lets a number of attacks on the target miss.</summary>
public sealed class DodgeTemporaryEffect(TemporaryEffectArguments arguments)
    : DurableFilterTemporaryEffect(arguments, new DodgeDamageFilter(arguments.GetCount("durability")));
