namespace Corvel.UI.Portal;

/// <summary>One way into a portal run.</summary>
/// <param name="Name">For the log.</param>
public sealed record PortalStarter(string Name, IModelCommand Command)
{
    public void Start(CommandPipeline pipeline, ILoggingService log)
    {
        pipeline.ExecuteCommand(Command);
        log.Info(() => $"PortalViewController initialized with {Name}");
    }
}

/// <summary>Finds the way in that the timetable offers now.</summary>
public sealed class PortalStarterFactory(PlayerModel player, ICommandPipeline pipeline, PortalDefinition? wanted)
{
    /// <returns>None while the gate is shut.</returns>
    public PortalStarter? Create()
    {
        if (wanted is not null)
            return new($"DirectPortalStarter with portal definition id: {wanted.Id}", new InitializePortalCommand(player, wanted.Id));
        return player.SolvePortalScheduleState(pipeline.ContentManager!, pipeline.Time, out _) switch
        {
            PortalScheduleState.Continuable => new($"ContinuePortalStarter with portal id: {player.Portal!.Id}", new ContinuePortalCommand(player)),
            PortalScheduleState.ScheduledPortalStartable => new("ScheduledPortalStarter", new InitializeScheduledPortalCommand(player)),
            PortalScheduleState.TokensAvailable => StartWithToken(),
            PortalScheduleState.Tutorial => new("TutorialPortalStarter", new InitializeTutorialPortalCommand(player)),
            _ => null,
        };
    }

    PortalStarter StartWithToken()
    {
        var token = player.FindPortalToken(pipeline.ContentManager!)!.DefinitionId;
        return new($"TokenPortalStarter with token:{token}", new InitializeTokenPortalCommand(player, token));
    }
}
