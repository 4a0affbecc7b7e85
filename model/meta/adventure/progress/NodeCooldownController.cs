/*
 * Keeps one timer per node id, judged against the time the caller passes in; a timer that has run
 * out stays listed until ClearExpiredCooldowns removes it.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>Nodes at which something can be done once more after a while.</summary>
public interface INodeCooldownController
{
    void AddCooldown(string nodeId, long currentTime, long duration);

    void ClearExpiredCooldowns(long currentTime);

    IReadOnlySet<string> GetExpiredCooldowns(long currentTime);
}

/// <inheritdoc />
public sealed class NodeCooldownController : INodeCooldownController
{
    [JsonProperty]
    OrderedDictionary<string, Timer> _nodeCooldownTimes = [];

    public void AddCooldown(string nodeId, long currentTime, long duration)
    {
        nodeId.ThrowIfNullOrEmpty(null);
        // Add throws when the node already has a timer, even one that has run out, so clear
        // expired timers first.
        _nodeCooldownTimes.Add(nodeId, new Timer(currentTime, duration));
    }

    public IReadOnlySet<string> GetExpiredCooldowns(long currentTime) => _nodeCooldownTimes
        .Where(cooldown => cooldown.Value.TimeExpired(currentTime))
        .Select(cooldown => cooldown.Key)
        .ToHashSet();

    public void ClearExpiredCooldowns(long currentTime)
    {
        // The set is a finished copy, so removing entries does not disturb the loop.
        foreach (var nodeId in GetExpiredCooldowns(currentTime))
            _nodeCooldownTimes.Remove(nodeId);
    }
}
