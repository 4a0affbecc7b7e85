/*
 * Builds the dictionaries of custom fields that go with a message to the support desk. The generic
 * and the report variant both start from CreateBaseCustomIssueFields, which reads the player and
 * club from the container, and add their own keys on top. CreateCustomIssueFieldItem wraps each
 * value with its type, and the club chat of a report is flattened into one text. Nothing is kept
 * between calls.
 */
namespace Corvel.Common;

using System.Globalization;
using System.Text;

/// <summary>The kinds of fields that the support desk knows.</summary>
public enum HelpshiftCifType
{
    SingleLine = 0,
    MultiLine = 1,
    Number = 2,
    Checkbox = 3,
    Dropdown = 4,
    Date = 5,
}

/// <summary>Tells the support desk who is asking, how far they have come, and whom they report. The keys are those of its forms.</summary>
public static class HelpshiftHelper
{
    const string ReportKey = "report_submission";

    /// <summary>For a player who simply wants to ask something.</summary>
    public static Dictionary<string, object> CreateGenericCustomIssueFields(IocContainer services) => new(CreateBaseCustomIssueFields(services))
    {
        [ReportKey] = CreateCustomIssueFieldItem(HelpshiftCifType.Checkbox, "false"),
    };

    /// <summary>
    /// Copies the base fields, then sets the report's own. With no player the base is empty, but
    /// the report fields are still sent.
    /// </summary>
    public static Dictionary<string, object> CreatePlayerReportCustomIssueFields(ReportPlayerInformation reported, IocContainer services) => new(CreateBaseCustomIssueFields(services))
    {
        [ReportKey] = CreateCustomIssueFieldItem(HelpshiftCifType.Checkbox, "true"),
        ["reported_name"] = CreateCustomIssueFieldItem(HelpshiftCifType.SingleLine, reported.DisplayName),
        ["reported_id"] = CreateCustomIssueFieldItem(HelpshiftCifType.SingleLine, reported.Id),
        ["reported_guild_id"] = CreateCustomIssueFieldItem(HelpshiftCifType.SingleLine, reported.ClubId.ToString()),
        ["reported_context"] = CreateCustomIssueFieldItem(HelpshiftCifType.MultiLine, FormatClubChatToString(reported.RecentClubMessages)),
        ["reported_timestamp"] = CreateCustomIssueFieldItem(HelpshiftCifType.Date, reported.ReportTimestamp),
    };

    /// <summary>Empty before there is a player.</summary>
    public static Dictionary<string, object> CreateBaseCustomIssueFields(IocContainer services)
    {
        if (services.GetSingleton<PlayerModel>() is not { } player) return [];
        var story = player.StoryProgressModel;
        Dictionary<string, object> fields = new()
        {
            ["played_id"] = CreateCustomIssueFieldItem(HelpshiftCifType.SingleLine, player.PlayerDetails.PlayerId.ToString()),
            ["story_chapter"] = CreateCustomIssueFieldItem(HelpshiftCifType.Number, story.DefaultDifficultyChapter.ToString(CultureInfo.InvariantCulture)),
            ["story_mission"] = CreateCustomIssueFieldItem(HelpshiftCifType.Number, story.DefaultDifficultyMission.ToString(CultureInfo.InvariantCulture)),
        };
        // Outside a club both guild keys are absent rather than empty.
        if (!player.IsInClub) return fields;
        fields["guild"] = CreateCustomIssueFieldItem(HelpshiftCifType.SingleLine, player.ClubId.ToString());
        // The club's id comes from the player, but its name needs the controller's model; until
        // that is there, only the id is sent.
        if (services.GetSingleton<ClubController>()?.SharedModel is { } club)
            fields["guild_name"] = CreateCustomIssueFieldItem(HelpshiftCifType.SingleLine, club.Name);
        return fields;
    }

    /// <summary>
    /// The type is the enum member's name in lower case, so SingleLine becomes "singleline".
    /// Renaming a member changes what the desk receives.
    /// </summary>
    static Dictionary<string, object> CreateCustomIssueFieldItem(HelpshiftCifType type, object value) =>
        new() { ["type"] = type.ToString().ToLowerInvariant(), ["value"] = value };

    /// <summary>
    /// Keeps the order given and ends each message with a line break; no messages give an empty
    /// text.
    /// </summary>
    static string FormatClubChatToString(IEnumerable<ChatMessageWithPlayerDiscoverable> messages)
    {
        var text = new StringBuilder();
        foreach (var message in messages) text.AppendLine(FormatMessageToCifString(message));
        return text.ToString();
    }

    static string FormatMessageToCifString(ChatMessageWithPlayerDiscoverable line)
    {
        var (who, message) = line;
        // Falls back to the public id for people without a platform id, so that the line still
        // names somebody.
        var id = string.IsNullOrEmpty(who.LumoraId) ? who.PublicId.ToString() : who.LumoraId;
        // Time is in milliseconds since the Unix epoch and is written in UTC: 0 gives 1970-01-01
        // 00:00:00. The invariant culture keeps calendar and separators the same on every device.
        return string.Create(CultureInfo.InvariantCulture,
            $"{DateTimeOffset.FromUnixTimeMilliseconds(message.Time):yyyy-MM-dd HH:mm:ss} {(message.IsNotification ? "Notification" : "ChatMessage")} {id} {who.DisplayName}: {message.Message}");
    }
}
