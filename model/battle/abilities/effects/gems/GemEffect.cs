namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Replaces the gems of some cells by changed copies and reports them together. Nothing reacts to that.</summary>
public abstract class GemEffect : IEffect<List<GridIndex>>
{
    readonly EffectId _effectId;
    readonly IReadWriteGridModel<Gem> _board;

    protected GemEffect(EffectId effectId, IBattleEntity source, IReadWriteGridModel<Gem> board)
    {
        source.ThrowIfNull(nameof(source));
        board.ThrowIfNull(nameof(board));
        _effectId = effectId;
        _board = board;
        Source = source;
    }

    protected IBattleEntity Source { get; }

    public void Execute(List<GridIndex> targets, IAbilityContext abilityContext)
    {
        targets.ThrowIfNullOrEmpty(nameof(targets));
        abilityContext.ThrowIfNull(nameof(abilityContext));
        var changedGems = new GemMap(targets.Count);
        foreach (var cell in targets)
        {
            if (Change(cell, _board.GetTileAt(cell)) is not { } changed) continue;
            _board.SetTileAt(changed, cell);
            changedGems.Add(cell, changed);
        }
        Report(new GemChangeResult(_effectId, changedGems, Source.LocalId), abilityContext.AnimationQueue);
    }

    /// <summary>The changed copy; none when the gem stays as it is.</summary>
    protected abstract Gem? Change(GridIndex cell, Gem gem);

    protected abstract void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue);
}
