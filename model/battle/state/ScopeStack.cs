/*
 * Keeps the ids of open scopes on a stack. Pop looks at the newest id before it removes anything,
 * so a refused call leaves the stack as it was.
 */
namespace Corvel.Model.Battle.Common;

public sealed class ScopeStack : IScopeStack
{
    readonly Stack<string> _openScopesStack = [];

    public int Count => _openScopesStack.Count;

    public void Push(string scopeId)
    {
        scopeId.ThrowIfNullOrEmpty(nameof(scopeId));
        _openScopesStack.Push(scopeId);
    }

    public void Pop(string scopeId)
    {
        scopeId.ThrowIfNullOrEmpty(nameof(scopeId));
        if (!_openScopesStack.TryPeek(out var newest))
            throw new InvalidOperationException($"Pop of {scopeId} requested, but stack is empty.");
        // After pushing a and then b, popping a throws and b stays on top.
        if (newest != scopeId)
            throw new InvalidOperationException($"Pop {scopeId} requested, but current stack item is {newest}.");
        _openScopesStack.Pop();
    }

    public void ThrowIfNotEmpty()
    {
        if (Count > 0)
        {
            // A stack enumerates from the top, so the message names the newest scope first.
            throw new InvalidOperationException(
                $"Expected an empty stack, but it's not: {string.Concat(_openScopesStack.Select(scope => scope + " "))}");
        }
    }
}
