namespace Corvel.Model.Battle.Common;

/// <summary>Named scopes that must close in the reverse order of their opening.</summary>
public interface IScopeStack : IReadOnlyScopeStack
{
    void Push(string scopeId);

    /// <summary>Closes the newest scope, which must be the one named.</summary>
    void Pop(string scopeId);

    void ThrowIfNotEmpty();
}
