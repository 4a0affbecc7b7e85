namespace Orlend.Sdk.ModelFramework;

using Brox.Sdk;

/// <summary>A reference to a shared model by its id; attached only while that model is loaded.</summary>
public class SharedModelRef : ISharedModelRef
{
    SharedModel? target;

    /// <summary>The empty id means no shared model.</summary>
    public Guid Id { get; set; }

    public SharedModelRef()
    {
    }

    public SharedModelRef(Guid id) => Id = id;

    public SharedModelRef(Guid id, SharedModel model)
    {
        Id = id;
        target = model;
    }

    public SharedModel? GetObject() => target;

    public void Attach(SharedModel model)
    {
        ArgumentNullException.ThrowIfNull(model);
        target = model;
    }

    public void Detach() => target = null;
}

public class SharedModelRef<T> : SharedModelRef, ISharedModelRef<T>
    where T : SharedModel
{
    public T? Ref => (T?)GetObject();

    public SharedModelRef()
    {
    }

    public SharedModelRef(Guid id) : base(id)
    {
    }

    public SharedModelRef(Guid id, SharedModel model) : base(id, model)
    {
    }
}
