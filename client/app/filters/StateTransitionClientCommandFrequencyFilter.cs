namespace Corvel.UI;

/// <summary>Drops a change of screens that follows another one too closely to be meant.</summary>
public sealed class StateTransitionClientCommandFrequencyFilter : IClientCommandFilter
{
    static readonly TimeSpan IgnoreCommandTime = TimeSpan.FromMilliseconds(300);

    readonly TimeProvider _clock;
    DateTimeOffset _lastCommandTime;

    public StateTransitionClientCommandFrequencyFilter(TimeProvider clock)
    {
        _clock = clock;
        _lastCommandTime = clock.GetUtcNow();
    }

    public IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        if (command is not (IStateTransitionClientCommand or ChangeStateCommand) || command is OpenDoorClientCommand { LeadsToState: false })
            return command;
        var now = _clock.GetUtcNow();
        // The clock may have been set back meanwhile.
        var passed = (now - _lastCommandTime).Duration();
        _lastCommandTime = now;
        if (passed >= IgnoreCommandTime) return command;
        Log.Info($"StateTransitionClientCommandFrequencyFilter: Command {command.GetType().FullName} blocked!");
        return null;
    }
}
