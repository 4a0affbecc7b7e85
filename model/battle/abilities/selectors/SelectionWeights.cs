/*
 * Keeps an integer weight per target, which starts at 1 on first request and grows by one with
 * each increment until it is removed or reset.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>How strongly weighted selectors prefer each target.</summary>
public sealed class SelectionWeights<TArg> where TArg : notnull
{
    readonly Dictionary<TArg, int> _weights = [];

    /// <summary>A target that has no weight yet gets 1.</summary>
    public int GetOrAddWeight(TArg key)
    {
        // The assignment inside Add matters: after a failed lookup weight is 0, and that would be
        // returned.
        if (!_weights.TryGetValue(key, out var weight)) _weights.Add(key, weight = 1);
        return weight;
    }

    public void TryRemoveWeight(TArg key) => _weights.Remove(key);

    public bool HasWeight(TArg key) => _weights.ContainsKey(key);

    /// <summary>
    /// The target must have a weight already, so GetOrAddWeight comes first; a new target then goes
    /// from 1 to 2.
    /// </summary>
    public void IncrementWeight(TArg key)
    {
        if (!_weights.TryGetValue(key, out var weight))
            throw new ArgumentException($"Given key {key} not found in the saved weights.");
        _weights[key] = weight + 1;
    }

    public void Reset() => _weights.Clear();
}
