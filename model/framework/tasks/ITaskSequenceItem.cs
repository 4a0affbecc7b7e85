namespace Orlend.Sdk.Tasks;

/// <summary>One piece of work in a sequence.</summary>
public interface ITaskSequenceItem
{
    Task RunAsync(CancellationToken token);

    /// <summary>A run that takes at least this long is reported as slow.</summary>
    int WarningThresholdMs { get; }

    /// <summary>From 0 to 1.</summary>
    float Progress { get; }

    /// <summary>0 when nobody can tell.</summary>
    int EstimatedTotalTimeMs { get; }
}

/// <summary>A sequence, which can be an item of another one.</summary>
public interface ITaskSequenceSource : ITaskSequenceItem
{
    /// <summary>Ends when the sequence has ended, with its failure if it failed.</summary>
    Task GetTask();
}
