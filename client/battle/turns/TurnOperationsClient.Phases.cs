namespace Corvel.Battle;

/// <summary>Shows one phase, or goes on without it.</summary>
public sealed partial class TurnOperationsClient
{
    /// <summary>How long a phase may stand still, in seconds of the battle.</summary>
    const float PhaseTimeoutSec = 6;

    /// <summary>Ends what is being shown and leaves the battle alone. Each phase that is dropped takes one with it.</summary>
    CancellationTokenSource? _phaseTokenSource;

    CancellationToken PhaseToken => _phaseTokenSource?.Token ?? new(canceled: true);

    /// <param name="start">Lets the sequence begin something that calls back at its end.</param>
    Task PlayAsync(Action<Action> start) => ShowAsync(async () =>
    {
        var ended = new TaskCompletionSource();
        Action<Exception> fail = exception => ended.TrySetException(exception);
        _swapGemsSequence.PhaseFailed += fail;
        try
        {
            start(() => ended.TrySetResult());
            await ended.Task;
        }
        finally
        {
            _swapGemsSequence.PhaseFailed -= fail;
        }
    });

    /// <summary>
    /// Shows a phase. If it fails or does not end, it is dropped: the rules are in the middle of the turn, and the next phase
    /// begins with what the screen should have come to show.
    /// </summary>
    async Task ShowAsync(Func<Task> show)
    {
        if (ExitingBattle()) return;
        try
        {
            var shown = show();
            // The next phase begins in the frame in which this one ends.
            await Task.WhenAny(shown, WaitUntilStuckAsync(shown));
            if (ExitingBattle()) return;
            if (!shown.IsCompleted)
                throw new TimeoutException(_combatEnemyGrid.HasLostPicture() ? "An enemy has lost its picture." : $"For {PhaseTimeoutSec} seconds it has not gone on.");
            await shown;
        }
        catch (Exception exception)
        {
            // Whoever leaves takes the stage away from under what still plays.
            if (ExitingBattle()) return;
            Log.Error("A phase of the battle could not be shown, and the turn goes on without it", exception);
            await DropPhaseAsync();
        }
    }

    /// <summary>A foe that strikes five heroes with thorns takes its time; as long as less and less is left, nothing is stuck.</summary>
    Task WaitUntilStuckAsync(Task shown)
    {
        var (left, movedAt) = (_abilityAnimationQueue.RemainingCount, Time.Now);
        return AsyncUtilities.WaitForConditionAsync(() => shown.IsCompleted || _combatEnemyGrid.HasLostPicture() || HasStoodStill(), Token);

        bool HasStoodStill()
        {
            if (_abilityAnimationQueue.RemainingCount != left)
                (left, movedAt) = (_abilityAnimationQueue.RemainingCount, Time.Now);
            return Time.Now - movedAt >= PhaseTimeoutSec;
        }
    }

    async Task DropPhaseAsync()
    {
        _swapGemsSequence.Drop();
        RenewPhaseToken();
        // Whatever has been called off learns of it in the next frame, and must be gone before anything new begins.
        await Loop.NextFrame();
        if (ExitingBattle()) return;
        _abilityAnimationQueue.DropQueue();
        _gemGridController.StopGems();
        _combatEnemyGrid.StopEnemies();
        await ShowModelAsync();
    }

    void RenewPhaseToken()
    {
        _phaseTokenSource?.Cancel();
        _phaseTokenSource?.Dispose();
        _phaseTokenSource = CancellationTokenSource.CreateLinkedTokenSource(Token);
        _abilityAnimationQueue.AnimationCancelToken = _phaseTokenSource.Token;
    }

    /// <summary>Makes the screen equal the model, part by part: one that fails must not keep the others from it.</summary>
    async Task ShowModelAsync()
    {
        foreach (var show in (Func<Task>[])[ShowGems, ShowTeam, () => _combatEnemyGrid.CheckModelAndViewSyncAsync(Token)])
        {
            try
            {
                await show();
            }
            catch (Exception exception)
            {
                if (ExitingBattle()) return;
                Log.Error("The screen cannot show the battle as it is", exception);
            }
        }
    }

    Task ShowGems()
    {
        _gemGridController.CheckModelAndViewSync();
        return Task.CompletedTask;
    }

    Task ShowTeam()
    {
        _battleTeamHud.CheckModelAndViewSync();
        return Task.CompletedTask;
    }
}
