namespace Corvel.Model.Battle.Common;

public interface IReadOnlyScopeStack
{
    /// <summary>The number of open scopes.</summary>
    int Count { get; }
}
