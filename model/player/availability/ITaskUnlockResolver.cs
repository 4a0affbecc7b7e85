namespace Corvel.Model;

/// <summary>Tells which tasks the player can do yet.</summary>
public interface ITaskUnlockResolver
{
    /// <summary>Whether the feature that the task leads to is open; a task that leads to none always is.</summary>
    bool IsTaskUnlocked(ITaskModel task);
}
