namespace Orlend.Sdk.PlayerGroups.Examples;

/// <summary>The player's own place for notifications.</summary>
public sealed class BasicIntermediaryController : SharedModelControllerBase<BasicIntermediarySharedModel>
{
    /// <summary>The empty id makes a new place.</summary>
    public Task<BasicIntermediarySharedModel> LoadAsync(Guid intermediaryId) =>
        LoadAsync(new LoadBasicIntermediaryCommand { IntermediaryId = intermediaryId });
}
