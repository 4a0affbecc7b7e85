namespace Corvel.Common;

/// <summary>Whom a player reports, and what was said before.</summary>
public sealed record ReportPlayerInformation(
    string Id, string DisplayName, Guid ClubId, IReadOnlyList<ChatMessageWithPlayerDiscoverable> RecentClubMessages, long ReportTimestamp);

/// <summary>A line of the chat, and the person it belongs to.</summary>
public sealed record ChatMessageWithPlayerDiscoverable(PlayerDiscoverable PlayerDiscoverable, ClubChatMessage ClubMessage);
