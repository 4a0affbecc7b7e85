namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// A reference from one model to another. Only the ref id is saved; after a load the store attaches the live model.
/// </summary>
public class ModelRef : IModelRef
{
    IModel? _target;

    public long RefId { get; set; }

    public virtual bool IsDynamic => false;

    public ModelRef()
    {
    }

    public ModelRef(IModel model)
    {
        ArgumentNullException.ThrowIfNull(model);
        RefId = model.RefId;
        Attach(model);
    }

    public void Attach(IModel model)
    {
        ArgumentNullException.ThrowIfNull(model);
        if (model.RefId != RefId)
            throw new InvalidOperationException(
                $"Trying to attach IModel with ref id {model.RefId} to ModelRef with ref id {RefId}");
        _target = model;
    }

    public IModel? GetObject() => _target;

    private protected bool PointsToSameModelAs(ModelRef other) => RefId == other.RefId && Equals(_target, other._target);

    private protected int HashWithTarget(Type declaredType) =>
        _target is null ? declaredType.GetHashCode() : declaredType.GetHashCode() ^ _target.GetHashCode();
}

/// <summary>
/// A reference to a model of the same tree. Where <typeparamref name="T"/> is an interface, test for a missing reference
/// with <c>is null</c> and read the target through <see cref="Ref"/>: the operators below are ambiguous there.
/// The hash changes when the reference is attached, so never use one as a key.
/// </summary>
public class ModelRef<T> : ModelRef, IModelRef<T>, IEquatable<ModelRef<T>>
    where T : class, IModel
{
    public T? Ref => (T?)GetObject();

    public ModelRef()
    {
    }

    public ModelRef(T model) : base(model)
    {
    }

    public bool Equals(ModelRef<T>? other) => other is not null && PointsToSameModelAs(other);

    public override bool Equals(object? obj) => Equals(obj as ModelRef<T>);

    public override int GetHashCode() => HashWithTarget(typeof(T));

    public override string ToString() => $"ModelRef<{typeof(T).Name}>, id {RefId}";

    public static implicit operator T?(ModelRef<T>? reference) => reference?.Ref;

    public static bool operator ==(ModelRef<T>? left, ModelRef<T>? right) => left?.Equals(right) ?? right is null;

    public static bool operator !=(ModelRef<T>? left, ModelRef<T>? right) => !(left == right);

    public static bool operator ==(ModelRef<T>? reference, T? model) =>
        reference is not null && Equals(reference.GetObject(), model);

    public static bool operator !=(ModelRef<T>? reference, T? model) => !(reference == model);

    public static bool operator ==(T? model, ModelRef<T>? reference) => reference == model;

    public static bool operator !=(T? model, ModelRef<T>? reference) => !(reference == model);
}
