namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    const string GenericRewards = "GenericRewards";

    /// <summary>Hands out what waits for the player.</summary>
    public Task CheckGenericRewardsAsync() =>
        OpeningGate.Current.PassAsync(StateMachine, () => Player.Rewards is { Count: > 0 }, () => OpenPopupAsync(GenericRewards, Player));
}
