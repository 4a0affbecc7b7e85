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

    /// <summary>Shows what several claims bring together, not what the first of them brought.</summary>
    protected async Task ShowGenericRewardsOfAsync(Action claims)
    {
        var gate = CheckGenericRewards.Current.Gate;
        await gate.WaitAsync(StateMachine.GetCancellationToken());
        try
        {
            claims();
        }
        finally
        {
            gate.Release();
        }
        await CheckGenericRewardsAsync();
    }

    sealed class OneAtATime
    {
        public SemaphoreSlim Gate { get; } = new(1);
    }
}
