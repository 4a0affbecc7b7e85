/*
 * Adds a role to a member; one filled through Create starts with the enum's zero value unless its
 * type sets another.
 */
namespace Orlend.Sdk.PlayerGroups;

/// <summary>A member with a role.</summary>
public class GuildMemberBase<TRole> : GroupMemberBase where TRole : struct, Enum
{
    public TRole Role { get; set; }

    public GuildMemberBase()
    {
    }

    public GuildMemberBase(Guid publicId, Guid notificationHandlerId, TRole role) : base(publicId, notificationHandlerId) =>
        Role = role;
}
