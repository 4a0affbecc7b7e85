namespace Corvel.Model;

/// <summary>Something for the player to do, with a reward.</summary>
public interface ITaskModel
{
    /// <summary>The feature that the task leads to; empty when it leads to none.</summary>
    string? GetDeepLinkFeatureUnlockRequirement();
}
