namespace Corvel.UI.Adventure;

public enum StepExecutionResult
{
    /// <summary>It is done; whether the step is complete, the step itself says.</summary>
    Executed = 0,

    /// <summary>It goes on outside the map.</summary>
    InProgress = 1,

    /// <summary>It did not happen, or the player has thought better of it.</summary>
    Cancelled = 2,
}

/// <summary>Plays one kind of step, and changes the model by commands as it should.</summary>
public interface IStepExecutionStrategy
{
    Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token);
}
