/*
 * Holds scope stacks under string keys and passes Push, Pop and ThrowIfNotEmpty on to the active
 * one. A stack must first be added and then made active before these calls work. The owner of the
 * collection can still remove single stacks or clear them all.
 */
namespace Corvel.Model.Battle.Common;

/// <summary>Scope stacks by key, of which one is active and answers for all.</summary>
public sealed class SingleActiveScopeStackDictionary : IScopeStack
{
    readonly Dictionary<string, IScopeStack> _scopeStackDictionary = [];
    /// <summary>
    /// The key is stored, not the stack, so each call looks the stack up anew. Removing or clearing
    /// stacks leaves the key as it is; a stack added later under the same key is active at once.
    /// </summary>
    string _activeScopeStackKey = "";

    /// <summary>0 while no registered stack is active.</summary>
    public int Count => _scopeStackDictionary.TryGetValue(_activeScopeStackKey, out var active) ? active.Count : 0;

    public static bool IsValidKey(string? key) => !string.IsNullOrEmpty(key);

    /// <summary>
    /// A null key throws here; StackForKeyExists answers false for it.
    /// </summary>
    public bool KeyExists(string key) => _scopeStackDictionary.ContainsKey(key);

    public bool StackForKeyExists(string? key) => IsValidKey(key) && KeyExists(key!);

    /// <summary>Registers the stack without making it the active one.</summary>
    public void AddScopeStack(string key, IScopeStack stack)
    {
        key.ThrowIfNullOrEmpty(nameof(key), $"Cannot add scope stack: key {key} is invalid!");
        if (stack is null)
            throw new ArgumentNullException(nameof(stack), "Cannot add scope stack: given stack is null!");
        // TryAdd never replaces an entry, so the stack registered first stays when the key is a
        // duplicate.
        if (!_scopeStackDictionary.TryAdd(key, stack))
            throw new InvalidOperationException($"Cannot add scope stack: scope stack with key {key} already exists!");
    }

    /// <summary>Only a stack without open scopes can go.</summary>
    public void RemoveScopeStack(string key)
    {
        key.ThrowIfNullOrEmpty(nameof(key), $"Cannot remove scope stack: key {key} is invalid!");
        if (!_scopeStackDictionary.TryGetValue(key, out var stack))
            throw new InvalidOperationException($"Cannot remove scope stack: scope stack with key {key} does not exist!");
        // Checked before the removal, so a stack with open scopes stays registered when this
        // throws.
        stack.ThrowIfNotEmpty();
        _scopeStackDictionary.Remove(key);
    }

    /// <summary>Forgets all stacks, also those with open scopes.</summary>
    public void Clear() => _scopeStackDictionary.Clear();

    public void SetActiveScopeStack(string key)
    {
        key.ThrowIfNullOrEmpty(nameof(key), $"Cannot set active scope stack: key {key} is invalid!");
        // Checked before the key is assigned, so the former stack stays active after a failure.
        if (!KeyExists(key))
            throw new InvalidOperationException($"Cannot set active scope stack: scope stack with key {key} does not exist!");
        _activeScopeStackKey = key;
    }

    public void Push(string scopeId) => GetActiveStack("push to active scope stack").Push(scopeId);

    public void Pop(string scopeId) => GetActiveStack("pop active scope stack").Pop(scopeId);

    /// <summary>
    /// Throws as well when no registered stack is active, whereas Count then gives 0.
    /// </summary>
    public void ThrowIfNotEmpty() => GetActiveStack("check if active scope stack is empty").ThrowIfNotEmpty();

    /// <summary>
    /// Counts registered stacks, not open scopes: one stack without any open scope is enough to
    /// throw.
    /// </summary>
    public void ThrowIfContainsAnyScopeStacks()
    {
        if (_scopeStackDictionary.Count > 0)
        {
            throw new InvalidOperationException(
                $"Expected an empty stack collection, but it contains {_scopeStackDictionary.Count} scope stacks.");
        }
    }

    /// <summary>
    /// The purpose only words the error message.
    /// </summary>
    IScopeStack GetActiveStack(string purpose) => _scopeStackDictionary.TryGetValue(_activeScopeStackKey, out var active)
        ? active
        : throw new InvalidOperationException(
            $"Cannot {purpose}: scope stack with the active key {_activeScopeStackKey} does not exist!");
}
