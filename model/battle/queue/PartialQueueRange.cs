namespace Corvel.Model.Battle.Ability;

/// <summary>The entries of the animation queue that one operation produced: from the first to one past the last.</summary>
public readonly record struct PartialQueueRange
{
    public PartialQueueRange(int queueSizeBeforeStart, int queueSizeAfterEnd)
    {
        queueSizeBeforeStart.ThrowIfNegative(nameof(queueSizeBeforeStart));
        queueSizeAfterEnd.ThrowIfNegative(nameof(queueSizeAfterEnd));
        if (queueSizeAfterEnd < queueSizeBeforeStart)
            throw new ArgumentException($"End frame {queueSizeAfterEnd} can't be less than start frame {queueSizeBeforeStart}");
        QueueSizeBeforeStart = queueSizeBeforeStart;
        QueueSizeAfterEnd = queueSizeAfterEnd;
    }

    public int QueueSizeBeforeStart { get; }

    public int QueueSizeAfterEnd { get; }

    public int Length => QueueSizeAfterEnd - QueueSizeBeforeStart;

    public override string ToString() => $"[{QueueSizeBeforeStart},{QueueSizeAfterEnd})";
}
