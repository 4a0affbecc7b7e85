namespace Corvel.UI.Brenmoor;

/// <summary>When the gate opens, as its clocks write it.</summary>
/// <param name="Wait">Until then, in milliseconds.</param>
public readonly record struct PortalTimes(PortalScheduleState State, long Wait)
{
    public static PortalTimes Of(PlayerModel player, ICommandPipeline pipeline) =>
        new(player.SolvePortalScheduleState(pipeline.ContentManager!, pipeline.Time, out var wait), wait);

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
