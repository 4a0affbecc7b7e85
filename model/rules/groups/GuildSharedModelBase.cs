/*
 * Adds descriptive fields to the inherited membership rules and lets a member change a member's
 * role through ChangeRole, with CanChangeRole as the point where a concrete guild narrows that
 * right.
 */
namespace Orlend.Sdk.PlayerGroups;

/// <summary>A group whose members have roles.</summary>
public abstract class GuildSharedModelBase<TMember, TRole> : GroupSharedModelBase<TMember>, IGuildSharedModel
    where TMember : GuildMemberBase<TRole>, new()
    where TRole : struct, Enum
{
    public string Name { get; set; } = null!;

    public string Description { get; set; } = null!;

    public Guid ChatBrokerId { get; set; }

    /// <summary>The number comes from a player's device, so only defined roles count.</summary>
    public MembershipResult ChangeRole(Guid actorId, Guid targetId, int newRoleInt)
    {
        if (!HasMember(actorId) || !HasMember(targetId)) return MembershipResult.NotMember;

        // ToObject accepts numbers without a matching role, so newRole may be undefined until
        // IsDefined has run.
        var newRole = (TRole)Enum.ToObject(typeof(TRole), newRoleInt);
        var target = GetMember(targetId);
        // The role is checked first, so CanChangeRole sees defined roles only.
        if (!Enum.IsDefined(newRole) || !CanChangeRole(GetMember(actorId), target, newRole))
            return MembershipResult.Unauthorized;

        target.Role = newRole;
        return MembershipResult.Succeeded;
    }

    protected virtual bool CanChangeRole(TMember actor, TMember target, TRole newRole) => true;
}
