namespace Orlend.Sdk.StateManagement;

/// <summary>A top-level state that does nothing of its own. States are equal when their ids are.</summary>
public abstract class ApplicationStateBase : IApplicationState
{
    public abstract string Id { get; }

    public virtual bool Nested => false;

    public virtual bool Container => false;

    public virtual Task EnterAsync() => Task.CompletedTask;

    public virtual Task ExitAsync() => Task.CompletedTask;

    public virtual bool Equals(IApplicationState? other) => other is not null && other.Id == Id;

    public override string ToString() => Id;
}
