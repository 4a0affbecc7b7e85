namespace Corvel.UI.Brenmoor;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>The town at this hour, and what the clock over its gate says.</summary>
public sealed partial class BrenmoorViewModel(PlayerModel player, ICommandPipeline pipeline, ILocalizationProvider localization, ClubController? clubs = null) : IViewModel
{
    public string Subtitle => localization.Get($"Town.Subtitle.{DateTimeOffset.FromUnixTimeMilliseconds(pipeline.Time).ToLocalTime().Hour switch
    {
        >= 5 and < 10 => "Morning",
        >= 10 and < 18 => "Day",
        >= 18 and < 23 => "Evening",
        _ => "Night",
    }}");

    /// <summary>Below what opens there; "?" when the gate has put up no new times.</summary>
    [BindingUpdateInterval(1)]
    public string TimeUntilNextPortalRun => Times is { State: PortalScheduleState.OnCooldown } times
        ? $"{localization.Get("Portal.Popup.OnCooldown.Description.Short")}\n{times.WriteCountdown(localization)}"
        : Times.WriteCountdown(localization);

    [BindingUpdateInterval(1)]
    public bool IsPortalOnCooldown => Times.IsOnCooldown;

    /// <summary>A run has begun and waits for its team, or one can begin.</summary>
    [BindingUpdateInterval(1)]
    public bool IsPortalClosing => Times.State is PortalScheduleState.Continuable or PortalScheduleState.ScheduledPortalStartable;

    [BindingUpdateInterval(1)]
    public long PortalEndTime => Times.State == PortalScheduleState.ScheduledPortalStartable
        ? pipeline.GetPortalProvider().FindScheduleDefinition(pipeline.Time)?.EndDate ?? 0
        : player.Portal?.EndTime ?? 0;

    /// <summary>It is awake while the club can fight its boss.</summary>
    [BindingUpdateInterval(1)]
    public string TownHallPath => player.IsInClub && clubs?.SharedModel is { } club && club.Boss?.IsOnCooldown(pipeline.Time) != true ? "town/TownHall-Awake" : "town/TownHall-Lit";

    PortalTimes Times => PortalTimes.Of(player, pipeline);

    /// <summary>Such as "Chapter 3" on the sign of a closed house, or "After mission 8" in that chapter itself; a touch tells it in full.</summary>
    public string TellWhenItOpens(string feature)
    {
        var definition = pipeline.GetFeatureUnlockProvider().GetDefinition(feature);
        if (!definition.MasterEnabled || Mission().Match(definition.HowToUnlock) is not { Success: true } opens) return "";
        var (chapter, mission) = (opens.Groups[1].Value, opens.Groups[2].Value);
        return chapter == player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber.ToString(CultureInfo.InvariantCulture)
            ? localization.Get("Town.Opens.Mission", mission)
            : localization.Get("StoryChapter.Title", chapter);
    }

    /// <summary>What opens a house is a mission, and the text that tells of it is named after that one.</summary>
    [GeneratedRegex(@"\.Chapter(\d+)Mission(\d+)$")]
    private static partial Regex Mission();
}
