namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Gives gems abilities of their own; those that have some already stay as they are.</summary>
public sealed class CreateGemAbilityOwnerEffect : GemEffect
{
    readonly IAbilityTargetableGemGrid _targetGrid;
    readonly CreateGemAbilityOwnerEffectDefinition _definition;

    public CreateGemAbilityOwnerEffect(
        IBattleEntity source, IAbilityTargetableGemGrid targetGrid, CreateGemAbilityOwnerEffectDefinition definition)
        : base(EffectId.CreateGemAbilityOwner, source)
    {
        source.ThrowIfNull(nameof(source));
        targetGrid.ThrowIfNull(nameof(targetGrid));
        definition.ThrowIfInvalid();
        _targetGrid = targetGrid;
        _definition = definition;
    }

    protected override bool TryChange(GridIndex cell, out Gem changed) =>
        _targetGrid.TryCreateAndRegisterGemAbilityOwner(cell, _definition.GemDefinitionId, out changed);

    protected override void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue) =>
        animationQueue.EnqueueCreateGemAbilityOwner(result);
}
