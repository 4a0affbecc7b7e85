/*
 * Carries the group, the action, the acting player and the time to the player concerned.
 * GroupSharedCommand fills it through the second constructor, and only after an action has
 * succeeded.
 */
namespace Orlend.Sdk.PlayerGroups;

/// <summary>Tells a player what another one did to them.</summary>
public sealed class MembershipNotification
{
    public Guid GroupId { get; set; }

    public MembershipAction Action { get; set; }

    public Guid ActorId { get; set; }

    public long Time { get; set; }

    public MembershipNotification()
    {
    }

    public MembershipNotification(Guid groupId, MembershipAction action, Guid actorId, long time)
    {
        GroupId = groupId;
        Action = action;
        ActorId = actorId;
        Time = time;
    }
}
