namespace Corvel.Engine;

/// <summary>A component that may still fetch what it will show. The page that it stands on waits for it, and so does the curtain before a fight.</summary>
public interface IFetching
{
    bool IsFetching { get; }
}
