namespace Orlend.Sdk.PlayerGroups;

/// <summary>Carries out what the player does in a group, and tells how it ended.</summary>
public class GroupControllerBase<TModel> : SharedModelControllerBase<TModel> where TModel : SharedModel, IGroupSharedModel
{
    /// <summary>None when the controller was cancelled before the answer came.</summary>
    public Task<MembershipResult> ExecuteActionAsync(ModelCommand modelCommand) => OneAtATime(() =>
    {
        var group = SharedModel ?? throw new InvalidOperationException("Group not loaded");
        var result = new EventAwaiter<MembershipResult>().WaitAsync(
            handler => group.OnMembershipResult += handler, handler => group.OnMembershipResult -= handler, CancellationToken);
        Pipeline.ExecuteCommand(modelCommand);
        return result;
    });

    public async Task<IEnumerable<TDiscoverable>> DiscoverAsync<TDiscoverable>(DiscoveryQueryBuilder<TDiscoverable> builder)
    {
        TDiscoverable[]? found = null;
        Pipeline.Discover(builder, records => found = records);
        await WaitAsync(() => found != null);
        return found!;
    }
}
