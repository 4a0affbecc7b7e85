namespace Corvel.Model.Battle.Ability.Effects;

public sealed class ChangeGemColorEffect : GemEffect
{
    readonly IReadWriteGridModel<Gem> _targetGrid;
    readonly ChangeGemColorEffectDefinition _definition;

    public ChangeGemColorEffect(
        IBattleEntity source, IReadWriteGridModel<Gem> targetGrid, ChangeGemColorEffectDefinition definition)
        : base(EffectId.ChangeGemColor, source)
    {
        source.ThrowIfNull(nameof(source));
        targetGrid.ThrowIfNull(nameof(targetGrid));
        _targetGrid = targetGrid;
        _definition = definition;
    }

    protected override bool TryChange(GridIndex cell, out Gem changed)
    {
        changed = _targetGrid.GetTileAt(cell).CopyWithFactionChange(_definition.TargetColor);
        _targetGrid.SetTileAt(changed, cell);
        return true;
    }

    protected override void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue) =>
        animationQueue.EnqueueChangeGemColor(Source.Id, result);
}
