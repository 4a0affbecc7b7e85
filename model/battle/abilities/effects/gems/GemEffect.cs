namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Replaces the gems of some cells by changed copies and reports them together. Nothing reacts to that.</summary>
public abstract class GemEffect(EffectId effectId, IBattleEntity source) : IEffect<List<GridIndex>>
{
    protected IBattleEntity Source { get; } = source;

    public void Execute(List<GridIndex> targets, IAbilityContext abilityContext)
    {
        targets.ThrowIfNullOrEmpty(nameof(targets));
        abilityContext.ThrowIfNull(nameof(abilityContext));
        var changedGems = new GemMap(targets.Count);
        foreach (var cell in targets)
        {
            if (TryChange(cell, out var changed))
                changedGems.Add(cell, changed);
        }
        Report(new GemChangeResult(effectId, changedGems, Source.LocalId), abilityContext.AnimationQueue);
    }

    /// <summary>Changes the gem on the board; false when it stays as it is.</summary>
    protected abstract bool TryChange(GridIndex cell, out Gem changed);

    protected abstract void Report(GemChangeResult result, IAbilityAnimationQueue animationQueue);
}
