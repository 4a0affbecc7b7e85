namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>A club: every member's device holds a copy of it.</summary>
public sealed partial class ClubSharedModel : GuildSharedModelBase<ClubMember, ClubMemberRole>
{
    public const int MaxMembers = 20;

    /// <summary>The language of name and description.</summary>
    public CorvelLanguageCode LanguageCode { get; set; } = CorvelLanguageCode.en_US;

    /// <summary>The id of a badge of the content.</summary>
    public string Badge { get; set; } = "";

    /// <summary>The story chapter from which on players may join. Their devices look at it, the club does not.</summary>
    public int RequiredLevel { get; set; }

    public ProfanityStatus NameProfanityStatus { get; set; }

    public ProfanityStatus DescriptionProfanityStatus { get; set; }

    /// <summary>When a member last reported who is in the club, in Unix milliseconds.</summary>
    public long LastAnalyticUpdateTimestamp { get; set; }

    public long CreationTimestamp { get; set; }

    /// <summary>There once the club takes part in the fights against enraged bosses.</summary>
    [JsonProperty]
    public EnragedClubBossModel? EnragedClubBossModel { get; private set; }

    [JsonIgnore]
    public TextWithLocale NameWithLocale => new(Name, LanguageCode);

    [JsonIgnore]
    public TextWithLocale DescriptionWithLocale => new(Description, LanguageCode);

    /// <summary>Null between the steps of a change, and after the leader has left.</summary>
    [JsonIgnore]
    public ClubMember? ClubLeader => Members.FirstOrDefault(member => member.Role == ClubMemberRole.Leader);

    /// <summary>The plain member who was here last; of two, the one who joined first.</summary>
    [JsonIgnore]
    public ClubMember? LastLoggedMember => Members
        .Where(member => member.Role == ClubMemberRole.Member)
        .MaxBy(member => member.LastLoggedInTimestamp);

    public bool CanEdit(Guid memberId) => HasMember(memberId) && GetMember(memberId).Role == ClubMemberRole.Leader;

    /// <summary>Whether the club has nobody to lead it, or one who has been away for longer than the limit.</summary>
    public bool ShouldUpdateClubLeader(long currentTime, long inactivityTimeLimit) =>
        ClubLeader is not { } leader || currentTime - leader.LastLoggedInTimestamp > inactivityTimeLimit;

    public void CreateEnragedClubBoss() => EnragedClubBossModel = new();

    /// <summary>Lets the search find the club as it is now.</summary>
    public override void UpdateDiscoverable(SharedCommandContext context)
    {
        var record = new ClubDiscoverable();
        record.Create(context.SharedModelId, this);
        context.SaveDiscoverable(record, context.SharedModelId.ToString());
    }

    protected override bool CanAccept(ClubMember actor) => actor.Role > ClubMemberRole.Member;

    protected override bool CanInvite(ClubMember actor) => actor.Role > ClubMemberRole.Member;

    protected override bool CanKick(ClubMember actor, ClubMember target) =>
        actor.Role == ClubMemberRole.Leader && !actor.Equals(target);

    protected override bool CanBan(ClubMember actor, ClubMember target) =>
        actor.Role > ClubMemberRole.Elder && actor.Role >= target.Role;

    protected override bool CanUnban(ClubMember actor) => actor.Role > ClubMemberRole.Elder;

    /// <summary>A club without a leader takes anybody's word.</summary>
    protected override bool CanChangeRole(ClubMember actor, ClubMember target, ClubMemberRole newRole) =>
        ClubLeader is null || (actor.Role >= target.Role && actor.Role >= newRole);
}
