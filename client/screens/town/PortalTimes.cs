namespace Corvel.UI.Brenmoor;

using System.Globalization;

/// <summary>When the gate opens, as its clocks write it.</summary>
/// <param name="Wait">Until then, in milliseconds.</param>
public readonly record struct PortalTimes(PortalScheduleState State, long Wait)
{
    public static PortalTimes Of(PlayerModel player, ICommandPipeline pipeline) =>
        new(player.SolvePortalScheduleState(pipeline.ContentManager!, pipeline.Time, out var wait), wait);

    public bool IsOnCooldown => State is PortalScheduleState.OnCooldown or PortalScheduleState.NoMorePortals;

    /// <summary>The whole hours, minutes and seconds, "?" when nobody knows, and nothing while the gate is open.</summary>
    public string Countdown => State switch
    {
        PortalScheduleState.OnCooldown => TimeLeft(Wait),
        PortalScheduleState.NoMorePortals => "?",
        _ => "",
    };

    /// <summary>Why nobody gets through now.</summary>
    public MessagePopupData CreateMessage(ILocalizationProvider localization) => State == PortalScheduleState.NoMorePortals
        ? new(localization.Get("Portal.Popup.NoMorePortals.Title"), localization.Get("Portal.Popup.NoMorePortals.Description"))
        : new(localization.Get("Portal.Popup.OnCooldown.Title"), $"{localization.Get("Portal.Popup.OnCooldown.Description")} {Countdown}");

    public static string TimeLeft(long milliseconds)
    {
        var time = TimeSpan.FromSeconds(milliseconds / 1000);
        return string.Create(CultureInfo.InvariantCulture, $"{(int)time.TotalHours:D2}:{time.Minutes:D2}:{time.Seconds:D2}");
    }
}
