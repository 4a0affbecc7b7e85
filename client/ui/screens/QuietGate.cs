namespace Corvel.UI;

using System.Runtime.CompilerServices;

/// <summary>
/// Much opens by itself, and all of it wants the same quiet moment: no popup, no change of screens, nothing in flight, nobody on the
/// way. Then one thing opens at a time, in the order of <see cref="QuietOrder"/>, and each is asked again whether it still should.
/// </summary>
public sealed class QuietGate
{
    /// <summary>Seconds. What happens is told to many screens, and some of them need a few frames to ask for the moment.</summary>
    const double Breath = .1;

    static readonly ConditionalWeakTable<IStateMachine, QuietGate> Gates = [];

    readonly IStateMachine _stateMachine;
    readonly SemaphoreSlim _gate = new(1);
    readonly List<(QuietOrder Place, string Name)> _waiting = [];

    /// <summary>From which place on somebody keeps the gate shut.</summary>
    readonly List<QuietOrder> _shut = [];
    double _quietSince;

    QuietGate(IStateMachine stateMachine) => _stateMachine = stateMachine;

    /// <summary>Each start of the game has its own, so that nobody waits for what an earlier one has left open.</summary>
    public static QuietGate Of(IStateMachine stateMachine) => Gates.GetValue(stateMachine, static owner => new(owner));

    /// <summary>Waits for the moment, then runs what opens, unless the same thing waits already.</summary>
    /// <param name="name">What opens.</param>
    /// <param name="isStillWanted">Asked when the moment has come.</param>
    /// <param name="token">Ends the wait, as when the screen is left.</param>
    public async Task OpenAsync(QuietOrder place, string name, MetaVfxManager? flights, Func<bool> isStillWanted, Func<Task> open, CancellationToken token)
    {
        if (_waiting.Exists(other => other.Name == name)) return;
        try
        {
            using var turn = await WaitForTurnAsync((place, name), flights, token);
            if (isStillWanted()) await open();
        }
        catch (OperationCanceledException)
        {
            // The screen or the session has gone, and with it the reason.
        }
    }

    /// <summary>Keeps everything else away while a flow shows its own rewards. Give it back by disposing.</summary>
    public async Task<IDisposable> HoldAsync(CancellationToken token)
    {
        await _gate.WaitAsync(token);
        return new Hold(() => _gate.Release());
    }

    /// <summary>Lets nothing open until it is disposed: a team is on its way, or somebody explains something.</summary>
    /// <param name="from">What comes earlier in the order may open all the same.</param>
    public IDisposable Shut(QuietOrder from = default)
    {
        _shut.Add(from);
        return new Hold(() =>
        {
            _shut.Remove(from);
            // The touch that ends a lesson mostly leads to another place, where the player is not yet.
            _quietSince = double.PositiveInfinity;
        });
    }

    async Task<IDisposable> WaitForTurnAsync((QuietOrder Place, string Name) wish, MetaVfxManager? flights, CancellationToken token)
    {
        if (_waiting.Count == 0) _quietSince = double.PositiveInfinity;
        _waiting.Insert(_waiting.FindLastIndex(other => other.Place <= wish.Place) + 1, wish);
        try
        {
            while (true)
            {
                token.ThrowIfCancellationRequested();
                if (HasBeenQuiet(flights) && _waiting[0] == wish && !_shut.Exists(from => from <= wish.Place) && _gate.Wait(0))
                    return new Hold(() => _gate.Release());
                await Loop.NextFrame();
            }
        }
        finally
        {
            // What is open already may be asked for once more.
            _waiting.Remove(wish);
        }
    }

    bool HasBeenQuiet(MetaVfxManager? flights)
    {
        var isQuiet = !PopupController.IsAnyPopupOpen && !PopupController.TransitionActive && !_stateMachine.ChangingState && flights is not { IsAnythingFlying: true };
        _quietSince = isQuiet ? Math.Min(_quietSince, Time.UnscaledNow) : double.PositiveInfinity;
        return Time.UnscaledNow - _quietSince >= Breath;
    }

    sealed class Hold(Action release) : IDisposable
    {
        Action? _release = release;

        public void Dispose()
        {
            _release?.Invoke();
            _release = null;
        }
    }
}
