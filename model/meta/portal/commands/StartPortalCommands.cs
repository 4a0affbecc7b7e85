/*
 * Opens or resumes portal runs, with a command for each way in. The work ends in
 * PortalInitializer: ContinuePortalSession for a run that goes on, CreatePortalSession for a new
 * one, which also receives the player's present run or null. The commands differ in what they
 * check first and in how they reckon the end, which is the current time plus a configured duration
 * or, for a scheduled run, the end of the schedule if that is later. A failed check throws before
 * either call.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Takes up a run that is under way, as each start of the game must.</summary>
public sealed class ContinuePortalCommand(PlayerModel player) : PortalRunCommand(player)
{
    public ContinuePortalCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        if (Player.Portal is not { } run)
            throw new InvalidOperationException("Can't continue portal if one is not running");
        // A run whose time is up is refused here, not replaced; a new one needs one of the other
        // commands.
        if (run.HasTimerEnded(context.Time))
            throw new InvalidOperationException("Can't continue portal if timer has ended");
        PortalInitializer.ContinuePortalSession(Player, context);
    }
}

/// <summary>Begins the run that the timetable offers.</summary>
public sealed class InitializeScheduledPortalCommand(PlayerModel player) : PortalRunCommand(player)
{
    public InitializeScheduledPortalCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        switch (Player.SolvePortalScheduleState(context.ContentManager, context.Time, out _))
        {
            case PortalScheduleState.FeatureLocked:
                throw new InvalidOperationException("Tried to init portal when feature is locked");
            case PortalScheduleState.OnCooldown:
                throw new InvalidOperationException("Tried to init portal when it is on cooldown");
            case PortalScheduleState.NoMorePortals:
                throw new InvalidOperationException("Tried to init portal when there is no longer any portals scheduled");
            case PortalScheduleState.Tutorial:
                throw new InvalidOperationException("Tried to init scheduled portal when tutorial is not played yet");
            // A run that can still be continued is resumed, so this command does not always begin
            // a new one.
            case PortalScheduleState.Continuable:
                PortalInitializer.ContinuePortalSession(Player, context);
                break;
            case PortalScheduleState.ScheduledPortalStartable:
                // The state above was solved for the same context.Time, and the lookup relies on
                // that: a startable portal is taken to have a schedule at this moment.
                var schedule = context.GetPortalProvider().FindScheduleDefinition(context.Time)!;
                // Whoever starts late still gets the minimum play time. At time 1000 with a
                // minimum of 300, a schedule ending at 1100 gives a run until 1300, while one
                // ending at 2000 keeps its 2000.
                var leastEnd = context.Time + context.GetConfigProvider().GetConfig<long>(PortalConfig.MinimumPortalPlayTime);
                PortalInitializer.CreatePortalSession(
                    context, Player, schedule.PortalId, System.Math.Max(schedule.EndDate, leastEnd), Player.Portal);
                break;
        }
    }
}

/// <summary>Spends a token for a run outside the timetable.</summary>
public sealed class InitializeTokenPortalCommand(PlayerModel player, string tokenId) : PortalRunCommand(player)
{
    [JsonProperty("TokenId")] string _tokenId = tokenId;

    public InitializeTokenPortalCommand() : this(null!, "") { }

    public override void Execute(ModelCommandContext context)
    {
        var config = context.GetConfigProvider();
        var portalId = config.GetConfig<string>(PortalConfig.TokenPortal(_tokenId));
        var duration = config.GetConfig<long>(PortalConfig.TokenDuration(_tokenId));
        // The definition itself is not used. The lookup stands before the payment, so if it
        // throws, no token has been spent.
        context.GetPortalProvider().GetDefinition(portalId);
        var token = Player.MainInventory.FindCurrencyItemWithId(_tokenId);
        // Adding -1 takes one token. A missing token and a refused withdrawal end in the same
        // exception, and the run is created only after the token is gone.
        if (token is null || !Player.MainInventory.Add(token, -1))
            throw new InvalidOperationException($"The player holds no {_tokenId} to open the portal with");
        PortalInitializer.CreatePortalSession(context, Player, portalId, context.Time + duration, Player.Portal);
    }
}

/// <summary>Begins the short run in which the portal is learnt.</summary>
public sealed class InitializeTutorialPortalCommand(PlayerModel player) : PortalRunCommand(player)
{
    public InitializeTutorialPortalCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var config = context.GetConfigProvider();
        PortalInitializer.CreatePortalSession(
            context,
            Player,
            config.GetConfig<string>(PortalConfig.TutorialPortalId),
            context.Time + config.GetConfig<long>(PortalConfig.TutorialDuration),
            Player.Portal);
    }
}

/// <summary>Goes on in the run of that portal, or begins one.</summary>
public sealed class InitializePortalCommand : PortalRunCommand
{
    [JsonProperty("PortalId")] string _portalId = "";

    public InitializePortalCommand() { }

    public InitializePortalCommand(PlayerModel player, string portalId) : base(player)
    {
        // Checked when the command is made with an id; the parameterless constructor leaves the id
        // empty for the JSON property to fill.
        if (string.IsNullOrEmpty(portalId))
            throw new InvalidOperationException("Attempted to initialize a Portal without portalId");
        _portalId = portalId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var playTime = context.GetConfigProvider().GetConfig<long>(PortalConfig.MinimumPortalPlayTime);
        // Resuming needs a run with this very id and time left on it. With a run of A under way,
        // asking for B creates B, and so does asking for B once its own timer has ended.
        if (Player.Portal is { } run && run.Id == _portalId && !run.HasTimerEnded(context.Time))
            PortalInitializer.ContinuePortalSession(Player, context);
        else
            PortalInitializer.CreatePortalSession(context, Player, _portalId, context.Time + playTime, Player.Portal);
    }
}
