namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Gives or drains a share of the target's maximum mana, but always at least one point.</summary>
public sealed class AlterManaEffect(AlterManaEffectDefinition effectDefinition) : IEffect<EntityModel>
{
    public void Execute(EntityModel target, IAbilityContext abilityContext)
    {
        target.ThrowIfNull("");
        abilityContext.ThrowIfNull("");
        if (!target.IsAlive) return;
        var multiplier = effectDefinition.MaxManaMultiplier;
        var alteration = (int)FixedPoint.Round(new FixedPoint(target.MaxMana) * multiplier);
        if (alteration == 0) alteration = multiplier < 0 ? -1 : 1;
        abilityContext.AnimationQueue.Enqueue(target.AlterMana(alteration, alteredByEffect: true));
    }
}
