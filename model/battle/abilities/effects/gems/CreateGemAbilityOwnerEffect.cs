/*
 * Turns plain gems into owners of abilities, using the gem definition named in the effect's
 * settings. The grid creates and registers the owner, and GemEffect then writes the new gem to its
 * cell.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Gives gems abilities of their own; those that have some already stay as they are.</summary>
public sealed class CreateGemAbilityOwnerEffect : GemEffect
{
    readonly IAbilityTargetableGemGrid _gemGrid;
    readonly string _gemDefinitionId;

    public CreateGemAbilityOwnerEffect(
        IBattleEntity source, IAbilityTargetableGemGrid gemGrid, CreateGemAbilityOwnerEffectDefinition definition)
        : base(EffectId.CreateGemAbilityOwner, source, gemGrid.Grid)
    {
        definition.ThrowIfInvalid();
        _gemGrid = gemGrid;
        _gemDefinitionId = definition.GemDefinitionId;
    }

    /// <summary>
    /// Null makes GemEffect pass over the cell, which is then missing from the report too.
    /// </summary>
    protected override Gem? Change(GridIndex cell, Gem gem) =>
        _gemGrid.TryCreateAndRegisterGemAbilityOwner(cell, _gemDefinitionId, out var changed) ? changed : null;

    protected override void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue) =>
        animationQueue.EnqueueCreateGemAbilityOwner(result);
}
