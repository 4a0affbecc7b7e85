namespace Corvel.Tutorial;

/// <summary>The player's way is saved when such a step begins.</summary>
public interface ICheckpointStep
{
    string CheckpointId { get; }
}
