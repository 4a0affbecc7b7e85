namespace Orlend.Sdk.ModelFramework;

/// <summary>Binds content references to their items.</summary>
public interface IContentRefResolver
{
    void AddSource(IResolvableItemSource source);

    /// <summary>Whether the reference was bound now; with deferral allowed it may wait for a later source.</summary>
    bool Resolve(IContentRef contentRef, bool allowDeferral);

    /// <summary>How many of the references were bound now.</summary>
    int Resolve(IEnumerable<IContentRef>? contentRefs, bool allowDeferral);
}
