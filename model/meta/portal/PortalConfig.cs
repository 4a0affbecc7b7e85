namespace Corvel.Model;

/// <summary>The portal's settings, and the tags by which content marks what belongs to it.</summary>
public static class PortalConfig
{
    /// <summary>In milliseconds. Whoever enters shortly before the gate closes still has this long.</summary>
    public const string MinimumPortalPlayTime = "Portal.Scheduler.MinimumPortalPlayTime";

    /// <summary>The checkpoint that marks the end of the portal's lesson.</summary>
    public const string TutorialEnd = "Portal.Tutorial.End";

    public const string TutorialPortalId = "Portal.Tutorial.PortalId";

    /// <summary>In milliseconds.</summary>
    public const string TutorialDuration = "Portal.Tutorial.Duration";

    public const string AddCharacterOptionCount = "Portal.AddCharacter.OptionCount";

    /// <summary>Marks the currencies that open the gate outside its timetable.</summary>
    public const string TokenTag = "PortalToken";

    public const string CompletedCheckpoint = "Completed";

    /// <summary>The portal that a token opens.</summary>
    public static string TokenPortal(string tokenId) => $"PortalToken.{tokenId}";

    /// <summary>In milliseconds.</summary>
    public static string TokenDuration(string tokenId) => $"PortalToken.Duration.{tokenId}";

    /// <summary>Of several tokens the one with the highest goes first.</summary>
    public static string TokenPriority(string tokenId) => $"PortalToken.Priority.{tokenId}";
}
