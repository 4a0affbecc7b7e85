/*
 * Answers the permission questions of its base class by comparing role numbers. It also saves the
 * guild's discoverable entry, which GroupSharedCommand asks for after each successful action.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

/// <summary>A complete guild with the least of rules: nobody acts on those above them.</summary>
public sealed class BasicGuildSharedModel : GuildSharedModelBase<BasicGuildMember, BasicGuildMemberRole>
{
    public override void UpdateDiscoverable(SharedCommandContext context)
    {
        var discoverable = new BasicGuildDiscoverable();
        discoverable.Create(context.SharedModelId, this);
        // The guild's id is the key, so every save for one guild goes to the same key.
        context.SaveDiscoverable(discoverable, context.SharedModelId.ToString());
    }

    protected override bool CanAccept(BasicGuildMember actor) => actor.Role >= BasicGuildMemberRole.Elder;

    protected override bool CanInvite(BasicGuildMember actor) => actor.Role >= BasicGuildMemberRole.Elder;

    /// <summary>
    /// Equal rank is enough: an Elder (20) can kick another Elder, but not a CoLeader (30).
    /// </summary>
    protected override bool CanKick(BasicGuildMember actor, BasicGuildMember target) =>
        actor.Role >= BasicGuildMemberRole.Elder && actor.Role >= target.Role;

    protected override bool CanBan(BasicGuildMember actor, BasicGuildMember target) =>
        actor.Role >= BasicGuildMemberRole.CoLeader && actor.Role >= target.Role;

    protected override bool CanUnban(BasicGuildMember actor) => actor.Role >= BasicGuildMemberRole.CoLeader;

    /// <summary>
    /// The actor must reach both the present and the new role: a CoLeader (30) can raise a Member
    /// to 30, but not to Leader (40).
    /// </summary>
    protected override bool CanChangeRole(BasicGuildMember actor, BasicGuildMember target, BasicGuildMemberRole newRole) =>
        actor.Role >= target.Role && actor.Role >= newRole;
}
