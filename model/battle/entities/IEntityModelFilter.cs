namespace Corvel.Model.Battle.Entity;

/// <summary>Changes a combatant once, before it joins the battle.</summary>
public interface IEntityModelFilter<T>
{
    T Initialize(T entity);
}
