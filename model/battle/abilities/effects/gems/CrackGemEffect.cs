/*
 * Swaps the gem in a cell for its cracked copy and queues the result as a crack.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Makes gems weaker, empowered ones too.</summary>
public sealed class CrackGemEffect : GemEffect
{
    readonly IAbilityTargetableGemGrid _targetGrid;

    public CrackGemEffect(IBattleEntity source, IAbilityTargetableGemGrid targetGrid) : base(EffectId.CrackGem, source)
    {
        source.ThrowIfNull("");
        targetGrid.ThrowIfNull("");
        _targetGrid = targetGrid;
    }

    protected override bool TryChange(GridIndex cell, out Gem changed)
    {
        changed = _targetGrid.Grid.GetTileAt(cell).CopyAsCracked();
        _targetGrid.Grid.SetTileAt(changed, cell);
        // The total is updated with the new copy after it is on the grid; leaving this out would
        // let the total drift from the gems.
        _targetGrid.UpdateTotalSpecialGems(changed);
        return true;
    }

    protected override void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue) =>
        animationQueue.EnqueueCrackGem(result);
}
