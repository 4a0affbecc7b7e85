namespace Corvel.Model.Club;

public enum ClubMemberRole
{
    NotInitialized = 0,
    Member = 1,
    Elder = 2,
    CoLeader = 3,
    Leader = 4,
}
