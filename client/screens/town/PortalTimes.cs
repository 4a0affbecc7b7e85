namespace Corvel.UI.Brenmoor;

/// <summary>When the gate opens, as its clocks write it.</summary>
/// <param name="Wait">Until then, in milliseconds.</param>
public readonly record struct PortalTimes(PortalScheduleState State, long Wait)
{
    public static PortalTimes Of(PlayerModel player, ICommandPipeline pipeline)
    {
        var (content, now) = (pipeline.ContentManager!, pipeline.Time);
        var state = player.SolvePortalScheduleState(content, now, out var wait);
        // After a run that was won before its time was up, whoever has a valve waits for that time only and not for the timetable.
        if (state == PortalScheduleState.OnCooldown && player.Portal is { } run && player.FindPortalToken(content) is not null) wait = Math.Min(wait, run.EndTime - now);
        return new(state, wait);
    }

    public bool IsOnCooldown => State is PortalScheduleState.OnCooldown or PortalScheduleState.NoMorePortals;

    /// <summary>"?" when nobody knows, and nothing while the gate is open.</summary>
    public string WriteCountdown(ILocalizationProvider localization) => State switch
    {
        PortalScheduleState.OnCooldown => TimerFormatter.GetFormattedText(TimeSpan.FromMilliseconds(Wait), localization),
        PortalScheduleState.NoMorePortals => "?",
        _ => "",
    };

    /// <summary>Why nobody gets through now.</summary>
    public static MessagePopupData CreateMessage(PlayerModel player, ICommandPipeline pipeline, ILocalizationProvider localization)
    {
        if (Of(player, pipeline).State == PortalScheduleState.NoMorePortals)
            return new(localization.Get("Portal.Popup.NoMorePortals.Title"), localization.Get("Portal.Popup.NoMorePortals.Description"));
        return new(localization.Get("Portal.Popup.OnCooldown.Title"), "") { Follow = Count };

        string Count() => $"{localization.Get("Portal.Popup.OnCooldown.Description")} {Of(player, pipeline).WriteCountdown(localization)}";
    }
}
