namespace Corvel.UI;

/// <summary>
/// What opens by itself comes through here, one after the other: rewards, news, offers, tutorials. Each waits until the player
/// is done with whatever lies on the screen, and then asks again whether it is still wanted.
/// </summary>
public sealed class OpeningGate
{
    static readonly PerWorld<OpeningGate> Gates = new();

    readonly SemaphoreSlim _turns = new(1);

    public static OpeningGate Current => Gates.Current;

    /// <summary>Something that is no popup is under way, such as rewards that still fly.</summary>
    public int Flights { get; set; }

    /// <summary>Waits its turn, and until nothing is open or changing.</summary>
    /// <param name="isWanted">Asked when the way is free. Who is not wanted any more leaves without a trace.</param>
    /// <param name="open">The next one waits until it has ended.</param>
    /// <returns>Whether it was opened; false, too, when the token was cancelled.</returns>
    public async Task<bool> PassAsync(IStateMachine states, Func<bool> isWanted, Func<Task> open)
    {
        var token = states.GetCancellationToken();
        try
        {
            await _turns.WaitAsync(token);
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        try
        {
            // Whoever has just closed a popup, or is still changing the player, gets to its end first.
            await Loop.NextFrame();
            if (!await AsyncUtilities.TryWaitForConditionAsync(() => IsFree(states), token) || !isWanted()) return false;
            await open();
            return true;
        }
        catch (OperationCanceledException)
        {
            // It was taken away together with the state.
            return false;
        }
        finally
        {
            _turns.Release();
        }
    }

    bool IsFree(IStateMachine states) => !states.ChangingState && !PopupController.IsAnyPopupOpen && !PopupController.TransitionActive && Flights == 0;
}
