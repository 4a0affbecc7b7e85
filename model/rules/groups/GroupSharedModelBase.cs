/*
 * Holds a group's members, requests, invitations and bans, and decides each change to them. An
 * action runs its checks first and returns at the first refusal, so the order of the checks sets
 * which result a player sees; only then does it edit the lists. Rights pass through IsAuthorized,
 * which demands that the actor is a member before it asks one of the virtual Can methods. Players
 * who join or are accepted pass through RemovePlayer and CreateMember, so no request or invitation
 * of theirs is left. Actions only return their result; the event is raised when a caller uses
 * InvokeMembershipResult.
 */
namespace Orlend.Sdk.PlayerGroups;

using Newtonsoft.Json;

/// <summary>
/// The rules of membership. Each action depends on nothing but the group, its arguments and the rights that a concrete
/// group grants, so that all copies stay alike; a refused action changes nothing.
/// </summary>
public abstract class GroupSharedModelBase<TMember> : SharedModel, IGroupSharedModel
    where TMember : GroupMemberBase, new()
{
    /// <summary>
    /// Saved under the name Members through this private field; the public view is ignored, so the
    /// list is written once.
    /// </summary>
    [JsonProperty("Members")]
    List<TMember> _members = [];

    [JsonProperty("Requests")]
    List<GroupMemberBase> _requests = [];

    [JsonProperty("Invites")]
    List<GroupMemberBase> _invites = [];

    [JsonProperty("Bans")]
    List<GroupMemberBase> _bans = [];

    public event EventHandler<MembershipResult>? OnMembershipResult;

    /// <summary>Whether anyone may join without an invitation.</summary>
    [JsonProperty]
    public bool IsOpen { get; protected set; }

    /// <summary>In the order in which they joined: the founder comes first.</summary>
    [JsonIgnore]
    public IReadOnlyList<TMember> Members => _members;

    [JsonIgnore]
    public IReadOnlyList<GroupMemberBase> Requests => _requests;

    [JsonIgnore]
    public IReadOnlyList<GroupMemberBase> Invites => _invites;

    [JsonIgnore]
    public IReadOnlyList<GroupMemberBase> Bans => _bans;

    [JsonIgnore]
    public int MemberCount => _members.Count;

    /// <summary>Founds the group.</summary>
    public void Initialize(TMember creator, bool isOpen)
    {
        _members.Clear();
        _requests.Clear();
        _invites.Clear();
        _bans.Clear();
        _members.Add(creator);
        IsOpen = isOpen;
    }

    public bool HasMember(Guid publicId) => Find(_members, publicId) is not null;

    public bool HasJoinRequest(Guid publicId) => Find(_requests, publicId) is not null;

    public bool HasInvite(Guid publicId) => Find(_invites, publicId) is not null;

    public bool HasBan(Guid publicId) => Find(_bans, publicId) is not null;

    public TMember GetMember(Guid publicId) =>
        Find(_members, publicId) ?? throw new InvalidOperationException($"Player {publicId} is not a member of the group");

    public MembershipResult Join(GroupMemberBase memberBase, int maxMembers)
    {
        var playerId = memberBase.PublicId;
        if (HasBan(playerId)) return MembershipResult.Banned;
        // A repeated join succeeds without a change, even when the group is full by now.
        if (HasMember(playerId)) return MembershipResult.Succeeded;
        // An invitation opens a closed group; a pending request does not.
        if (!IsOpen && !HasInvite(playerId)) return MembershipResult.NotOpen;
        // With 30 members and a limit of 30 the next player is refused.
        if (MemberCount >= maxMembers) return MembershipResult.Full;

        // Comes after the invitation has been checked, because it deletes it together with a
        // request.
        RemovePlayer(playerId);
        _members.Add(CreateMember(memberBase));
        return MembershipResult.Succeeded;
    }

    public MembershipResult RequestJoin(GroupMemberBase memberBase, int maxMembers)
    {
        var playerId = memberBase.PublicId;
        if (HasBan(playerId)) return MembershipResult.Banned;
        if (HasJoinRequest(playerId)) return MembershipResult.Succeeded;
        if (HasMember(playerId)) return MembershipResult.AlreadyMember;
        if (MemberCount >= maxMembers) return MembershipResult.Full;

        // Keeps the given object itself, which AcceptJoin later turns into a member. An open group
        // takes requests too.
        _requests.Add(memberBase);
        return MembershipResult.Succeeded;
    }

    public MembershipResult Leave(Guid publicId)
    {
        // Also withdraws a request or declines an invitation, and succeeds for a player who is in
        // no list.
        RemovePlayer(publicId);
        return MembershipResult.Succeeded;
    }

    public MembershipResult AcceptJoin(Guid actorId, Guid acceptedId, int maxMembers)
    {
        if (!IsAuthorized(actorId, CanAccept)) return MembershipResult.Unauthorized;
        if (Find(_requests, acceptedId) is not { } request) return MembershipResult.NoRequest;
        // A full group leaves the request in place, so it can be accepted once there is room.
        if (MemberCount >= maxMembers) return MembershipResult.Full;

        // Takes the request off its list; the local variable still holds it for CreateMember.
        RemovePlayer(acceptedId);
        _members.Add(CreateMember(request));
        return MembershipResult.Succeeded;
    }

    public MembershipResult RejectJoin(Guid actorId, Guid rejectedId)
    {
        if (!IsAuthorized(actorId, CanAccept)) return MembershipResult.Unauthorized;
        if (!HasJoinRequest(rejectedId)) return MembershipResult.NoRequest;

        // Drops an invitation along with the request, so a rejected player cannot use it to enter
        // a closed group.
        RemovePlayer(rejectedId);
        return MembershipResult.Succeeded;
    }

    public MembershipResult Invite(Guid actorId, GroupMemberBase memberBase, int maxMembers)
    {
        var playerId = memberBase.PublicId;
        if (!IsAuthorized(actorId, CanInvite)) return MembershipResult.Unauthorized;
        if (HasBan(playerId)) return MembershipResult.Banned;
        if (HasInvite(playerId)) return MembershipResult.Succeeded;
        if (HasMember(playerId)) return MembershipResult.AlreadyMember;
        if (MemberCount >= maxMembers) return MembershipResult.Full;

        // Reserves no place: Join checks the limit again when the invitation is used.
        _invites.Add(memberBase);
        return MembershipResult.Succeeded;
    }

    public MembershipResult Kick(Guid actorId, Guid kickedId)
    {
        // The target is found before the rights are checked, since CanKick needs both players; a
        // missing target therefore gives NotMember even to an actor without rights.
        if (Find(_members, kickedId) is not { } kicked) return MembershipResult.NotMember;
        if (!IsAuthorized(actorId, actor => CanKick(actor, kicked))) return MembershipResult.Unauthorized;

        RemovePlayer(kickedId);
        return MembershipResult.Succeeded;
    }

    public MembershipResult Ban(Guid actorId, Guid bannedId)
    {
        if (Find(_members, bannedId) is not { } banned) return MembershipResult.NotMember;
        if (!IsAuthorized(actorId, actor => CanBan(actor, banned))) return MembershipResult.Unauthorized;

        RemovePlayer(bannedId);
        // Only the two ids are kept, not the fields that a member type adds. The handler id lets
        // GetNotificationHandlerId still answer for a banned player.
        _bans.Add(new GroupMemberBase(banned.PublicId, banned.NotificationHandlerId));
        return MembershipResult.Succeeded;
    }

    public MembershipResult Unban(Guid actorId, Guid unbannedId)
    {
        if (!IsAuthorized(actorId, CanUnban)) return MembershipResult.Unauthorized;

        // Lifts the ban only; the player must join anew, and a missing ban still counts as
        // success.
        RemoveFirst(_bans, unbannedId);
        return MembershipResult.Succeeded;
    }

    /// <summary>
    /// The first list that knows the player decides, in the order members, requests, invitations,
    /// bans; an unknown player gives the empty id.
    /// </summary>
    public Guid GetNotificationHandlerId(Guid publicId) =>
        (Find(_members, publicId) ?? Find(_requests, publicId) ?? Find(_invites, publicId) ?? Find(_bans, publicId))
            ?.NotificationHandlerId ?? Guid.Empty;

    public void InvokeMembershipResult(MembershipResult result) => OnMembershipResult?.Invoke(this, result);

    /// <summary>Concrete groups save the record by which players find them.</summary>
    public virtual void UpdateDiscoverable(SharedCommandContext context)
    {
    }

    /// <summary>Also decides who may reject a request.</summary>
    protected virtual bool CanAccept(TMember actor) => true;

    /// <summary>
    /// Any member has this right until a concrete group narrows it by overriding.
    /// </summary>
    protected virtual bool CanInvite(TMember actor) => true;

    protected virtual bool CanKick(TMember actor, TMember target) => true;

    protected virtual bool CanBan(TMember actor, TMember target) => true;

    protected virtual bool CanUnban(TMember actor) => true;

    protected TMember CreateMember(GroupMemberBase memberBase)
    {
        var member = new TMember();
        member.Create(memberBase);
        return member;
    }

    /// <summary>Drops the player's membership, request and invitation. Bans stay.</summary>
    protected void RemovePlayer(Guid publicId)
    {
        RemoveFirst(_members, publicId);
        RemoveFirst(_requests, publicId);
        RemoveFirst(_invites, publicId);
    }

    bool IsAuthorized(Guid actorId, Func<TMember, bool> right) => Find(_members, actorId) is { } actor && right(actor);

    static T? Find<T>(List<T> players, Guid publicId) where T : GroupMemberBase =>
        players.Find(player => player.PublicId == publicId);

    static void RemoveFirst<T>(List<T> players, Guid publicId) where T : GroupMemberBase
    {
        // A player stands at most once in a list, so removing the first match is enough; no match
        // changes nothing.
        var index = players.FindIndex(player => player.PublicId == publicId);
        if (index >= 0) players.RemoveAt(index);
    }
}
