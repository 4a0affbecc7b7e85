namespace Orlend.Sdk.PlayerGroups;

/// <summary>A group with a name, roles and a chat.</summary>
public interface IGuildSharedModel : IGroupSharedModel
{
    string Name { get; }

    string Description { get; }

    Guid ChatBrokerId { get; }

    MembershipResult ChangeRole(Guid actorId, Guid targetId, int newRoleInt);
}
