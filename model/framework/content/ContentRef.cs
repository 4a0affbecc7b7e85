namespace Orlend.Sdk.ModelFramework;

using Newtonsoft.Json;

/// <summary>A reference from one record to a content item. Only the id is saved; the resolver binds the item.</summary>
public class ContentRef<T> : IContentRef<T>, IEquatable<ContentRef<T>>
    where T : class, IResolvable
{
    public string? RefId { get; set; }

    [JsonIgnore]
    public bool Resolved { get; private set; }

    [JsonIgnore]
    public T? Ref { get; private set; }

    [JsonIgnore]
    public Type ExpectedType => typeof(T);

    public ContentRef()
    {
    }

    public ContentRef(T item)
    {
        ArgumentNullException.ThrowIfNull(item);
        RefId = item.Id;
        Attach(item);
    }

    /// <summary>Binds the item; a missing one leaves the reference resolved and empty.</summary>
    public void Attach(IResolvable? item)
    {
        if (item is not null && (item is not T || item.Id != RefId))
            throw new InvalidOperationException(
                $"Attempted to attach item type {item.GetType().FullName} id {item.Id} " +
                $"to content ref with item type {typeof(T).FullName} and id {RefId}");
        Ref = (T?)item;
        Resolved = true;
    }

    public bool Equals(ContentRef<T>? other)
    {
        if (other is null) return false;
        return Ref is null && other.Ref is null
            ? string.Equals(RefId, other.RefId, StringComparison.InvariantCulture)
            : Equals(other.Ref, Ref);
    }

    public override bool Equals(object? obj) => Equals(obj as ContentRef<T>);

    public override int GetHashCode() => Ref is null ? typeof(T).GetHashCode() : typeof(T).GetHashCode() ^ Ref.GetHashCode();

    public override string ToString() => $"ContentRef<{typeof(T).Name}>, id {RefId}, is resolved: {Resolved}";

    public static implicit operator T?(ContentRef<T>? reference) => reference?.Ref;

    public static bool operator ==(ContentRef<T>? left, ContentRef<T>? right) => left?.Equals(right) ?? right is null;

    public static bool operator !=(ContentRef<T>? left, ContentRef<T>? right) => !(left == right);

    public static bool operator ==(ContentRef<T>? reference, T? item) =>
        reference is not null && Equals(reference.Ref, item);

    public static bool operator !=(ContentRef<T>? reference, T? item) => !(reference == item);
}

public static class ContentRefExtensions
{
    public static ContentRef<T> ToRef<T>(this T content) where T : class, IResolvable => new(content);
}
