namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// Remembers in the player's saved model which shared commands have fired their side effects, so that a restart in the
/// middle of a replay fires none of them again.
/// </summary>
sealed class SequenceTracker(IPrimaryModel primaryModel)
{
    readonly Dictionary<Guid, long> _highestExecutedSequences = primaryModel.HighestExecutedSharedCommand;

    /// <summary>
    /// The sequence number from which a shared model starts. Data at least as new as the entry makes the entry superfluous:
    /// no older command will be replayed on it.
    /// </summary>
    public long StartTracking(Guid id, long loadSequence)
    {
        if (!_highestExecutedSequences.TryGetValue(id, out var highest)) return 0;
        if (loadSequence >= highest) _highestExecutedSequences.Remove(id);
        return highest;
    }

    public void Update(Guid id, long sequence)
    {
        if (sequence > _highestExecutedSequences.GetValueOrDefault(id)) _highestExecutedSequences[id] = sequence;
    }
}
