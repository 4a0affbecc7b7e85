namespace Corvel.Model.Battle.Ability.Effects;

public sealed class ActivateGemEffect : GemEffect
{
    readonly IReadWriteGridModel<Gem> _targetGrid;

    public ActivateGemEffect(IBattleEntity source, IReadWriteGridModel<Gem> targetGrid) : base(EffectId.ActivateGem, source)
    {
        source.ThrowIfNull("");
        targetGrid.ThrowIfNull("");
        _targetGrid = targetGrid;
    }

    protected override bool TryChange(GridIndex cell, out Gem changed)
    {
        changed = _targetGrid.GetTileAt(cell).CopyAsActivated();
        _targetGrid.SetTileAt(changed, cell);
        return true;
    }

    protected override void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue) =>
        animationQueue.EnqueueActivateGem(Source.Id, result);
}
