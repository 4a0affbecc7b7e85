namespace Corvel.Tutorial;

/// <summary>
/// Waits for one thing that the player is to do. Other commands are held back, except those that lead there. Once it cannot
/// be done any more, the step ends instead of holding the player fast.
/// </summary>
public abstract class ExpectedCommandStep : ClientCommandTutorialStep
{
    [Inject] ILoggingService _log = null!;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        if (FindObstacle() is { } obstacle)
        {
            _log.Info(() => $"Tutorial step {StepId} is skipped: {obstacle}");
            return;
        }
        await base.ExecuteAsync(token);
    }

    public sealed override IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        // Until the step has left, a quick finger might do it twice.
        if (command is null || StepExecuted) return null;
        if (!IsExpected(command))
        {
            // Rewards may open over a lesson, and nothing else closes them.
            if (command is ClaimGenericRewardsClientCommand or CollectGachaResultsClientCommand || LeadsThere(command)) return command;
            World.Find<MinimalDialogPopupController>()?.Insist();
            return Refuse(command);
        }
        SetCommandExecuted();
        return command;
    }

    protected abstract bool IsExpected(IClientCommand command);

    /// <summary>Also what calls off a way that was begun.</summary>
    protected virtual bool LeadsThere(IClientCommand command) => false;

    /// <summary>What happens instead of a command that is not the one; none: nothing.</summary>
    protected virtual IClientCommand? Refuse(IClientCommand command) => null;

    /// <summary>Why the player cannot do it; none: it can be done.</summary>
    protected virtual string? FindObstacle() => null;
}
