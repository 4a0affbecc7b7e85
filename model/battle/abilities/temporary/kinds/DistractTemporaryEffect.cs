namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Draws the abilities of rivals to the target.</summary>
public sealed class DistractTemporaryEffect(TemporaryEffectArguments arguments) : UpdateBasedTemporaryEffect(arguments)
{
    protected override void OnAddedInternal() => Target.IsDistracting = true;

    protected override void OnRemovedInternal() => Target.IsDistracting = false;
}
