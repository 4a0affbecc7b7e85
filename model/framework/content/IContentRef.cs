namespace Orlend.Sdk.ModelFramework;

/// <summary>Points to a content item by its id and, once resolved, to the item itself.</summary>
public interface IContentRef
{
    string? RefId { get; set; }

    bool Resolved { get; }

    void Attach(IResolvable? item);

    Type ExpectedType { get; }
}

public interface IContentRef<out T> : IContentRef
    where T : class, IResolvable
{
    T? Ref { get; }
}
