namespace Corvel.Model.Club;

/// <summary>A member as the search for clubs shows it.</summary>
public sealed record ClubDiscoverableMemberInfo(Guid PublicId, ClubMemberRole Role, bool IsActive);
