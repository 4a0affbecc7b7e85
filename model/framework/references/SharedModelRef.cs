namespace Orlend.Sdk.ModelFramework;

/// <summary>A reference to a shared model by its id; attached only while that model is loaded.</summary>
public class SharedModelRef : ISharedModelRef
{
    SharedModel? _target;

    /// <summary>The empty id means no shared model.</summary>
    public Guid Id { get; set; }

    public SharedModelRef()
    {
    }

    public SharedModelRef(Guid id) => Id = id;

    public SharedModelRef(Guid id, SharedModel model)
    {
        Id = id;
        _target = model;
    }

    public SharedModel? GetObject() => _target;

    public void Attach(SharedModel model)
    {
        ArgumentNullException.ThrowIfNull(model);
        _target = model;
    }

    public void Detach() => _target = null;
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
