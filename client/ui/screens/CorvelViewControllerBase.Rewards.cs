namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    const string GenericRewards = "GenericRewards";

    static readonly PerWorld<OneAtATime> CheckGenericRewards = new();

    /// <summary>Hands out what waits for the player, unless a popup is in the way. Screens that ask together ask one by one.</summary>
    public async Task CheckGenericRewardsAsync()
    {
        var gate = CheckGenericRewards.Current.Gate;
        try
        {
            await gate.WaitAsync(StateMachine.GetCancellationToken());
        }
        catch (OperationCanceledException)
        {
            return;
        }
        try
        {
            if (Player.Rewards is { Count: > 0 } && !PopupController.IsAnyPopupOpen && !PopupController.TransitionActive)
                await OpenPopupAsync(GenericRewards, Player);
        }
        catch (OperationCanceledException)
        {
            // The popup was taken away together with the state.
        }
        finally
        {
            gate.Release();
        }
    }

    sealed class OneAtATime
    {
        public SemaphoreSlim Gate { get; } = new(1);
    }
}
