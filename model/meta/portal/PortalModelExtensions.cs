/*
 * Decides from the timetable, the player's run and the tokens held whether a portal can be
 * started, continued or must be waited for. SolvePortalScheduleState is the main path: it tests
 * the cases in a fixed order and reports the waiting time with the state. A run uses up the window
 * that contains its StartTime, which is how a window counts as played. The remaining methods pick
 * the token to spend and the heroes who may join.
 */
namespace Corvel.Model;

/// <summary>When the gate is open for whom, and who may join behind it.</summary>
public static class PortalModelExtensions
{
    public static IPortalDynamicDifficultyProvider GetPortalDynamicDifficultyProvider(
        this PlayerModel player, IContentManager contentManager) => new PortalDynamicDifficultyProvider(
            player.BrenmoorHeroModel, contentManager.GetPortalProvider(), contentManager.GetBrenmoorHeroesProvider());

    /// <summary>Each window of the timetable can be played once.</summary>
    public static bool IsPortalPlayableAtTime(this PlayerModel player, long time, IPortalProvider provider) =>
        provider.FindScheduleDefinition(time) is { } schedule
        && (player.Portal is not { } run || provider.FindScheduleDefinition(run.StartTime)?.Id != schedule.Id);

    /// <summary>The window that opens first after that time.</summary>
    public static PortalScheduleDefinition? GetFirstAvailableSchedule(long time, IPortalProvider provider) =>
        provider.ScheduleDefinitions.Where(schedule => schedule.StartDate > time).MinBy(schedule => schedule.StartDate);

    /// <summary>The window that the player can use next, the present one included.</summary>
    public static PortalScheduleDefinition? GetNextPortalSchedule(this PlayerModel player, long time, IPortalProvider provider)
    {
        if (player.IsPortalPlayableAtTime(time, provider)) return provider.FindScheduleDefinition(time);
        // Between windows 0 to 10 and 20 to 30, a run begun at 5 and asked about at 8 gets the
        // second window. When the run's start lies in no window, nothing has to be excluded and
        // the first later window is taken.
        return player.Portal is { } run && provider.FindScheduleDefinition(run.StartTime) is { } played
            ? provider.ScheduleDefinitions
                .Where(schedule => schedule.StartDate >= time && schedule.Id != played.Id)
                .MinBy(schedule => schedule.StartDate)
            : GetFirstAvailableSchedule(time, provider);
    }

    /// <summary>
    /// The wait is counted from now, but the timetable is asked at forTime. With now 40 and forTime
    /// 100, a playable window at 100 gives 60, while a next window starting at 150 gives 110.
    /// Without a next window the result is also 60.
    /// </summary>
    public static long GetTimeUntilNextPortalOpens(this PlayerModel player, IPortalProvider provider, long forTime, long now) =>
        !player.IsPortalPlayableAtTime(forTime, provider) && player.GetNextPortalSchedule(forTime, provider) is { } next
            ? next.StartDate - now
            : forTime - now;

    /// <summary>The window to which a run belongs, or else one that opens the same portal.</summary>
    public static PortalScheduleDefinition? GetScheduleForPortalModel(this IPortalModel run, IPortalProvider provider)
    {
        // The window that ends soonest after the run's start. It need not have been open then: a
        // run begun at 15, between windows 0 to 10 and 20 to 30, gets the second.
        var current = provider.ScheduleDefinitions
            .Where(schedule => schedule.EndDate > run.StartTime)
            .MinBy(schedule => schedule.EndDate);
        // The portal id settles whether that window fits; otherwise the first listed window for
        // the same portal is used, or null if there is none.
        return current?.PortalId == run.Id
            ? current
            : provider.ScheduleDefinitions.FirstOrDefault(schedule => schedule.PortalId == run.Id);
    }

    /// <param name="timeUntilNextRun">In milliseconds; the highest number when there is none.</param>
    public static PortalScheduleState SolvePortalScheduleState(
        this PlayerModel player, IContentManager contentManager, long now, out long timeUntilNextRun)
    {
        var portals = contentManager.GetPortalProvider();
        // Set before the first return, so a locked feature reports no next run.
        timeUntilNextRun = long.MaxValue;
        if (!player.AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.Portal))
            return PortalScheduleState.FeatureLocked;
        // An unfinished timer comes before tutorial, tokens and timetable: even a completed run
        // holds the player back until it ends.
        if (player.Portal is { } run && !run.HasTimerEnded(now))
        {
            timeUntilNextRun = player.GetTimeUntilNextPortalOpens(portals, run.EndTime, now);
            return run.IsPortalCompleted ? PortalScheduleState.OnCooldown : PortalScheduleState.Continuable;
        }

        // The next three states can be entered at once, so they share a wait of 0.
        timeUntilNextRun = 0;
        if (!player.HasCompletedPortalTutorial(contentManager.GetConfigProvider())) return PortalScheduleState.Tutorial;
        // Tested before the timetable, so a held token is reported even while a window is open.
        if (player.MainInventory.GetCurrenciesWithTag(PortalConfig.TokenTag, contentManager.GetGameData())
            .Any(token => player.MainInventory.GetItemAmount(token) > 0))
        {
            return PortalScheduleState.TokensAvailable;
        }
        if (player.IsPortalPlayableAtTime(now, portals)) return PortalScheduleState.ScheduledPortalStartable;

        var next = player.GetNextPortalSchedule(now, portals);
        timeUntilNextRun = next is null ? long.MaxValue : next.StartDate - now;
        return next is null ? PortalScheduleState.NoMorePortals : PortalScheduleState.OnCooldown;
    }

    public static bool HasCompletedPortalTutorial(this PlayerModel player, IConfigProvider configProvider) =>
        player.MainInventory.AsBlackboard().GetString(
            ItemType.TutorialCheckpoint, configProvider.GetConfig<string>(PortalConfig.TutorialEnd)) == PortalConfig.CompletedCheckpoint;

    /// <summary>What opens the gate next outside its timetable; null when the player holds nothing of the kind.</summary>
    public static InventoryItem? FindPortalToken(this PlayerModel player, IContentManager contentManager)
    {
        var game = contentManager.GetGameData();
        return SelectHighestPriorityPortalToken(player.MainInventory.GetCurrenciesWithTag(PortalConfig.TokenTag, game), game, contentManager.GetConfigProvider());
    }

    /// <summary>The token to spend next; null when the player holds none.</summary>
    public static InventoryItem? SelectHighestPriorityPortalToken(
        IEnumerable<InventoryItem> currencies, ICurrencyDefinitionProvider gameData, IConfigProvider configProvider)
    {
        InventoryItem? best = null;
        // Below any priority in the int range, so the first usable token is taken whatever its
        // rank there.
        var bestPriority = (long)int.MinValue;
        foreach (var currency in currencies)
        {
            // The tag is checked again because callers may pass any currencies, not just portal
            // tokens.
            if (currency.Amount == 0
                || gameData.GetCurrencyDefinitionWithId(currency.DefinitionId).Tags?.Contains(PortalConfig.TokenTag) != true)
            {
                continue;
            }
            var priority = configProvider.GetConfig<long>(PortalConfig.TokenPriority(currency.DefinitionId));
            // Strictly greater, so the earlier token wins a tie: priorities 2, 5, 5 pick the
            // second.
            if (priority > bestPriority) (best, bestPriority) = (currency, priority);
        }
        return best;
    }

    /// <summary>The tiers of heroes behind the names that content gives them.</summary>
    public static HashSet<Tier> GetAllowedCharacterTiers(IEnumerable<string> tierNames) =>
    [
        .. from name in tierNames
           let tier = name switch
           {
               "Good" => Tier.Cool,
               "Awesome" => Tier.Awesome,
               "Ultra" => Tier.Mega,
               _ => (Tier?)null,
           }
           where tier is not null
           select tier.Value,
    ];

    /// <summary>
    /// Only characters released at the context's time are considered; an empty set of tiers gives
    /// an empty list.
    /// </summary>
    public static List<CharacterDefinition> GetAllowedCharacterCanditates(
        this PlayerModel player, ModelCommandContext context, ISet<Tier> allowedTiers) =>
        context.GetCharacterProvider()
            .GetReleasedCharacters(context.Time, player.MainInventory.CharacterCatalog.CharacterEntries)
            .FindAll(character => allowedTiers.Contains(character.Tier));
}
