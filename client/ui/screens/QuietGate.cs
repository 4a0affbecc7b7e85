namespace Corvel.UI;

/// <summary>
/// Rewards, information, gifts, offers and lessons open by themselves, and all want the same quiet moment: no popup, no change of
/// screens, nothing in flight. They come one at a time, and each is asked again whether it still should.
/// </summary>
public sealed class QuietGate
{
    static readonly PerWorld<QuietGate> Gates = new();

    readonly SemaphoreSlim _gate = new(1);
    readonly HashSet<string> _waiting = [];

    public static QuietGate Current => Gates.Current;

    /// <summary>Waits for the moment, then runs what opens, unless the same thing waits already.</summary>
    /// <param name="name">What opens.</param>
    /// <param name="isStillWanted">Asked when the moment has come.</param>
    /// <param name="token">Ends the wait, as when the screen is left.</param>
    public async Task OpenAsync(string name, IStateMachine stateMachine, MetaVfxManager? flights, Func<bool> isStillWanted, Func<Task> open, CancellationToken token)
    {
        if (!_waiting.Add(name)) return;
        var isHeld = false;
        try
        {
            do
            {
                if (isHeld) _gate.Release();
                isHeld = false;
                while (!IsQuiet(stateMachine, flights))
                {
                    token.ThrowIfCancellationRequested();
                    await Loop.NextFrame();
                }
                await _gate.WaitAsync(token);
                isHeld = true;
            }
            while (!IsQuiet(stateMachine, flights));
            _waiting.Remove(name);
            if (isStillWanted()) await open();
        }
        catch (OperationCanceledException)
        {
            // The screen or the session has gone, and with it the reason.
        }
        finally
        {
            _waiting.Remove(name);
            if (isHeld) _gate.Release();
        }
    }

    /// <summary>Keeps everything else away while a flow shows its own rewards. Give it back by disposing.</summary>
    public async Task<IDisposable> HoldAsync(CancellationToken token)
    {
        await _gate.WaitAsync(token);
        return new Hold(_gate);
    }

    static bool IsQuiet(IStateMachine stateMachine, MetaVfxManager? flights) =>
        !PopupController.IsAnyPopupOpen && !PopupController.TransitionActive && !stateMachine.ChangingState && flights is not { IsAnythingFlying: true };

    sealed class Hold(SemaphoreSlim gate) : IDisposable
    {
        bool _isGiven;

        public void Dispose()
        {
            if (_isGiven) return;
            _isGiven = true;
            gate.Release();
        }
    }
}
