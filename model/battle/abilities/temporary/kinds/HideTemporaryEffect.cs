namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Keeps the abilities of rivals off the target.</summary>
public sealed class HideTemporaryEffect(TemporaryEffectArguments arguments) : UpdateBasedTemporaryEffect(arguments)
{
    protected override void OnAddedInternal() => Target.IsHiding = true;

    protected override void OnRemovedInternal() => Target.IsHiding = false;
}
