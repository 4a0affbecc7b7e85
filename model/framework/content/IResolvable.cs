namespace Orlend.Sdk.ModelFramework;

/// <summary>A content item that others refer to by its id.</summary>
public interface IResolvable
{
    string Id { get; }
}

/// <summary>Delivers content items by type and id.</summary>
public interface IResolvableItemSource
{
    IEnumerable<Type> KnownTypes { get; }

    IResolvable? Resolve(Type type, string? id);
}
