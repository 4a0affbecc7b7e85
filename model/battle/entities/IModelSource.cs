namespace Corvel.Model.Battle.Entity;

/// <summary>One side of the battle: its combatants in their fixed order, the dead ones included.</summary>
public interface IModelSource<out TEntity>
{
    IReadOnlyList<TEntity> Models { get; }
}
