/*
 * Hands out a model, once attached, as the type T. Two references are equal when both ref id and
 * target agree, while a reference and a model are compared by target alone.
 */
namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// A reference to a model that is saved apart and loaded on demand; unattached until then. Test for a missing reference with
/// <c>is null</c>.
/// </summary>
public class DynamicModelRef<T> : ModelRef, IEquatable<DynamicModelRef<T>>
    where T : class, IModel
{
    public override bool IsDynamic => true;

    public T? Ref => (T?)GetObject();

    public DynamicModelRef()
    {
    }

    public DynamicModelRef(T model) : base(model)
    {
    }

    public bool Equals(DynamicModelRef<T>? other) => other is not null && PointsToSameModelAs(other);

    public override bool Equals(object? obj) => Equals(obj as DynamicModelRef<T>);

    /// <summary>
    /// The hash takes in the target once there is one, so it changes on attaching, and a reference
    /// used as a key before that is no longer found.
    /// </summary>
    public override int GetHashCode() => HashWithTarget(typeof(T));

    public override string ToString() => $"DynamicModelRef<{typeof(T).Name}>, id {RefId}";

    public static implicit operator DynamicModelRef<T>(T model) => new(model);

    public static implicit operator T?(DynamicModelRef<T>? reference) => reference?.Ref;

    public static bool operator ==(DynamicModelRef<T>? left, DynamicModelRef<T>? right) =>
        left?.Equals(right) ?? right is null;

    public static bool operator !=(DynamicModelRef<T>? left, DynamicModelRef<T>? right) => !(left == right);

    /// <summary>
    /// An unattached reference equals a null model, as both sides are then null; a missing
    /// reference equals no model, not even null.
    /// </summary>
    public static bool operator ==(DynamicModelRef<T>? reference, T? model) =>
        reference is not null && Equals(reference.GetObject(), model);

    public static bool operator !=(DynamicModelRef<T>? reference, T? model) => !(reference == model);

    public static bool operator ==(T? model, DynamicModelRef<T>? reference) => reference == model;

    public static bool operator !=(T? model, DynamicModelRef<T>? reference) => !(reference == model);
}
