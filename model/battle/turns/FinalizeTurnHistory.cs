namespace Corvel.Model.Battle;

/// <summary>What the end of a turn and the start of the next put on the animation queue.</summary>
public sealed class FinalizeTurnHistory(PartialQueueRange shuffleQueueRange, PartialQueueRange playerTurnStartedTrigger)
{
    /// <summary>The shuffle, where one was needed, and the new turn.</summary>
    public PartialQueueRange ShuffleQueueRange { get; set; } = shuffleQueueRange;

    public PartialQueueRange PlayerTurnStartedTrigger { get; set; } = playerTurnStartedTrigger;
}
