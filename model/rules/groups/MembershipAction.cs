namespace Orlend.Sdk.PlayerGroups;

/// <summary>What a player did to a group or to another player in it.</summary>
public enum MembershipAction
{
    None = 0,
    Join = 1,
    RequestJoin = 2,
    Leave = 3,
    AcceptJoin = 4,
    RejectJoin = 5,
    Invite = 6,
    Kick = 7,
    Ban = 8,
    Unban = 9,
    ChangeRole = 10,
}
