/*
 * Binds the guild member base to the basic roles. A founder gets the role through the constructor,
 * others through Create.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class BasicGuildMember : GuildMemberBase<BasicGuildMemberRole>
{
    public BasicGuildMember()
    {
    }

    public BasicGuildMember(Guid publicId, Guid notificationHandlerId, BasicGuildMemberRole role)
        : base(publicId, notificationHandlerId, role)
    {
    }

    /// <summary>Whoever comes in starts at the bottom.</summary>
    public override void Create(GroupMemberBase member)
    {
        base.Create(member);
        // Set after the base call, so that no other role can remain.
        Role = BasicGuildMemberRole.Member;
    }
}
