/*
 * Swaps the gem in a cell for its empowered copy and queues the result as an empowerment.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Makes gems stronger, cracked ones too.</summary>
public sealed class EmpowerGemEffect : GemEffect
{
    readonly IAbilityTargetableGemGrid _targetGrid;

    public EmpowerGemEffect(IBattleEntity source, IAbilityTargetableGemGrid targetGrid) : base(EffectId.EmpowerGem, source)
    {
        source.ThrowIfNull("");
        targetGrid.ThrowIfNull("");
        _targetGrid = targetGrid;
    }

    protected override bool TryChange(GridIndex cell, out Gem changed)
    {
        changed = _targetGrid.Grid.GetTileAt(cell).CopyAsEmpowered();
        _targetGrid.Grid.SetTileAt(changed, cell);
        // The total takes the new copy, not the gem that was there, so this call has to follow the
        // making of the copy.
        _targetGrid.UpdateTotalSpecialGems(changed);
        return true;
    }

    protected override void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue) =>
        animationQueue.EnqueueEmpowerGem(result);
}
