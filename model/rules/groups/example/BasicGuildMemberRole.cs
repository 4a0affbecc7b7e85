namespace Orlend.Sdk.PlayerGroups.Examples;

/// <summary>A higher number has more rights.</summary>
public enum BasicGuildMemberRole
{
    None = 0,
    Member = 10,
    Elder = 20,
    CoLeader = 30,
    Leader = 40,
}
