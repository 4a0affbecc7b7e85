/*
 * Tests membership of a closed group of at most three players, both by calling the guild directly
 * and by executing the shared commands that wrap those calls. The constructor leaves the founder
 * (1) and the baker (2) as members before each test, with the miller (3) and the stranger (4)
 * outside. Command tests go through Execute, which runs a command on one player's copy and
 * collects the service calls and the objects given to the serializer. Whether that player is also
 * the sender decides if anyone is notified.
 */
namespace Corvel.Model.Tests.Rules;

using System.Reflection;

public sealed class GroupTests
{
    /// <summary>
    /// Two members are in after the constructor, so exactly one place is free.
    /// </summary>
    const int MaxMembers = 3;

    static readonly Guid s_groupId = Guid.Parse("99999999-0000-0000-0000-000000000000");
    static readonly Member s_founder = Player(1);
    static readonly Member s_baker = Player(2);
    static readonly Member s_miller = Player(3);
    static readonly Member s_stranger = Player(4);

    readonly Guild guild = new();

    public GroupTests()
    {
        guild.Initialize(s_founder, isOpen: false);
        // The group is closed, so the baker needs the invitation before Join can succeed.
        guild.Invite(s_founder.PublicId, s_baker, MaxMembers);
        guild.Join(s_baker, MaxMembers);
    }

    /// <summary>
    /// The handler id is the player number plus 100, which lets a test tell whether a call went to
    /// the player's public id or to the handler: the baker is 2 and 102.
    /// </summary>
    static Member Player(int number) => new(Id(number), Id(number + 100), Rank.Recruit);

    /// <summary>
    /// The number fills the first block of the Guid, so player 2 begins with 00000002.
    /// </summary>
    static Guid Id(int number) => new(number, 0, 0, new byte[8]);

    /// <summary>
    /// Character 7 is the last digit of that first block, which equals the player number as long as
    /// it is a single digit. Members appear in list order, so the text also fixes the order of
    /// joining.
    /// </summary>
    string Players => string.Join(" ", guild.Members.Select(member => member.PublicId.ToString()[7]))
        + $" requests {guild.Requests.Count} invites {guild.Invites.Count} bans {guild.Bans.Count}";

    [Fact]
    public void AClosedGroupTakesOnlyTheInvited()
    {
        Assert.Equal(MembershipResult.NotOpen, guild.Join(s_miller, MaxMembers));
        Assert.Equal(MembershipResult.Succeeded, guild.RequestJoin(s_miller, MaxMembers));
        // A repeated request succeeds without adding a second entry, as the count of 1 below
        // shows.
        Assert.Equal(MembershipResult.Succeeded, guild.RequestJoin(s_miller, MaxMembers));
        Assert.Equal(MembershipResult.Succeeded, guild.Invite(s_baker.PublicId, s_miller, MaxMembers));
        Assert.Equal("1 2 requests 1 invites 1 bans 0", Players);

        // The limit comes with each call. Being turned away as full does not use up the
        // invitation, since the next call with room for three succeeds.
        Assert.Equal(MembershipResult.Full, guild.Join(s_miller, maxMembers: 2));
        Assert.Equal(MembershipResult.Succeeded, guild.Join(s_miller, MaxMembers));
        // Joining again as a member succeeds and adds nobody, even though the group is full by
        // now. Joining has also cleared the miller's request and invitation.
        Assert.Equal(MembershipResult.Succeeded, guild.Join(s_miller, MaxMembers));
        Assert.Equal("1 2 3 requests 0 invites 0 bans 0", Players);
    }

    [Fact]
    public void ABannedPlayerStaysOutUntilForgiven()
    {
        Assert.Equal(MembershipResult.NotMember, guild.Ban(s_founder.PublicId, s_miller.PublicId));
        Assert.Equal(MembershipResult.Succeeded, guild.Ban(s_founder.PublicId, s_baker.PublicId));

        // The group is closed too, but the ban is what gets reported, ahead of NotOpen.
        Assert.Equal(MembershipResult.Banned, guild.Join(s_baker, MaxMembers));
        Assert.Equal(MembershipResult.Banned, guild.RequestJoin(s_baker, MaxMembers));
        Assert.Equal(MembershipResult.Banned, guild.Invite(s_founder.PublicId, s_baker, MaxMembers));
        Assert.Equal(MembershipResult.Unauthorized, guild.Unban(s_baker.PublicId, s_baker.PublicId));

        Assert.Equal(MembershipResult.Succeeded, guild.Unban(s_founder.PublicId, s_baker.PublicId));
        // Lifting the ban does not bring the membership back; the baker has to ask like any
        // outsider.
        Assert.Equal(MembershipResult.Succeeded, guild.RequestJoin(s_baker, MaxMembers));
    }

    [Fact]
    public void OnlyMembersWithTheRightDecide()
    {
        guild.RequestJoin(s_miller, MaxMembers);

        Assert.Equal(MembershipResult.Unauthorized, guild.AcceptJoin(s_stranger.PublicId, s_miller.PublicId, MaxMembers));
        // The founder is protected by CanKick in the test guild below.
        Assert.Equal(MembershipResult.Unauthorized, guild.Kick(s_baker.PublicId, s_founder.PublicId));
        Assert.Equal(MembershipResult.NoRequest, guild.RejectJoin(s_founder.PublicId, s_stranger.PublicId));
        Assert.Equal("1 2 requests 1 invites 0 bans 0", Players);
    }

    /// <summary>
    /// The role travels as a plain int, so an undefined number like 7 can arrive and must leave the
    /// rank untouched. An outsider gets NotMember here, whereas AcceptJoin answers an outsider with
    /// Unauthorized.
    /// </summary>
    [Theory]
    [InlineData(1, (int)Rank.Officer, MembershipResult.Succeeded, Rank.Officer)]
    [InlineData(1, 7, MembershipResult.Unauthorized, Rank.Recruit)] // no such rank
    [InlineData(4, (int)Rank.Officer, MembershipResult.NotMember, Rank.Recruit)]
    public void OnlyDefinedRolesAreGiven(int actor, int role, MembershipResult result, Rank expected)
    {
        Assert.Equal(result, guild.ChangeRole(Id(actor), s_baker.PublicId, role));

        Assert.Equal(expected, guild.GetMember(s_baker.PublicId).Role);
    }

    /// <summary>
    /// The second number is the handler id of the player concerned: 102 for the baker, 103 for the
    /// miller, 104 for the stranger.
    /// </summary>
    [Theory]
    [InlineData("kick", 102)]
    [InlineData("ban", 102)]
    [InlineData("reject", 103)]
    [InlineData("accept", 103)]
    [InlineData("invite", 104)]
    public void ThePlayerConcernedIsToldOnce(string action, int handler)
    {
        // Accepting and rejecting need a pending request; the other actions run with it present as
        // well.
        guild.RequestJoin(s_miller, MaxMembers);
        GroupSharedCommand command = action switch
        {
            "kick" => new KickFromGroupSharedCommand(s_baker.PublicId, 5000),
            "ban" => new BanFromGroupSharedCommand(s_baker.PublicId, 5000),
            "reject" => new RejectJoinGroupSharedCommand(s_miller.PublicId, 5000),
            "accept" => new AcceptJoinGroupSharedCommand(s_miller.PublicId, MaxMembers, 5000),
            _ => new InviteToGroupSharedCommand(s_stranger, MaxMembers, 5000),
        };
        var results = new List<MembershipResult>();
        // The listener must be attached before the command runs, or the single result would be
        // missed.
        guild.OnMembershipResult += (_, result) => results.Add(result);

        var services = Execute(command, sender: s_founder, on: s_founder, out var sent);

        // The one service call takes the receiver as its first argument, and this has to be the
        // handler id instead of the public id.
        Assert.Equal(Id(handler), Assert.Single(services.CallsOf("SharedModelService.Execute"))[0]);
        var notification = Assert.IsType<MembershipNotificationSharedCommand>(Assert.Single(sent)).MembershipNotification;
        Assert.Equal((s_groupId, s_founder.PublicId, 5000L), (notification.GroupId, notification.ActorId, notification.Time));
        Assert.Equal([MembershipResult.Succeeded], results);
    }

    [Fact]
    public void OtherCopiesChangeInSilence()
    {
        // The copy belongs to the baker while the founder is the sender. The member list changes
        // there too, but no service is called, so each copy does not send its own notification.
        var services = Execute(new KickFromGroupSharedCommand(s_baker.PublicId, 0), sender: s_founder, on: s_baker, out _);

        Assert.Equal("1 requests 0 invites 0 bans 0", Players);
        Assert.Empty(services.Calls);
    }

    [Fact]
    public void WhoJoinsRemembersTheGroup()
    {
        // The group is closed, so without this invitation the join would be refused and the
        // expected command would not be sent.
        guild.Invite(s_founder.PublicId, s_miller, MaxMembers);
        var command = new JoinGroupSharedCommand(s_miller, MaxMembers, new PlayerStub { RefId = 1 }, 0);

        Execute(command, sender: s_miller, on: s_miller, out var sent);

        Assert.Equal(s_groupId, Assert.IsType<GroupJoinedCommand>(Assert.Single(sent)).GroupId);
    }

    /// <summary>
    /// Runs the command as if sent by one member and applied to the copy of another. The list in
    /// sent is the recorder's own, handed out before execution and filled while the command runs.
    /// </summary>
    FakeGameServices Execute(GroupSharedCommand command, Member sender, Member on, out List<object> sent)
    {
        // The proxy implements the interface and derives from Outbox, which is why the cast on the
        // next line works.
        var serializer = DispatchProxy.Create<ISerializer, Outbox>();
        sent = ((Outbox)serializer).Sent;
        var services = new FakeGameServices { Sequence = 1 };
        var context = new SharedCommandContext(on.PublicId, s_groupId, guild, 0, serializer, new FakeContent(), null!, null!)
        {
            SenderId = sender.PublicId,
            BroxContext = services,
        };
        command.Execute(context);
        return services;
    }

    public enum Rank
    {
        Recruit = 0,
        Officer = 1,
    }

    public sealed class Member : GuildMemberBase<Rank>
    {
        public Member()
        {
        }

        public Member(Guid publicId, Guid handlerId, Rank role) : base(publicId, handlerId, role)
        {
        }
    }

    /// <summary>Nobody touches the founder.</summary>
    sealed class Guild : GuildSharedModelBase<Member, Rank>
    {
        /// <summary>
        /// Members[0] is the founder, who enters first through Initialize. Everybody else may be
        /// kicked as far as this check is concerned.
        /// </summary>
        protected override bool CanKick(Member actor, Member target) => target != Members[0];
    }

    sealed class PlayerStub : Orlend.Sdk.ModelFramework.Model;

    /// <summary>Keeps what would be written.</summary>
    public class Outbox : DispatchProxy
    {
        public List<object> Sent { get; } = [];

        /// <summary>
        /// Records the first argument of whichever serializer method is called and answers with an
        /// empty byte array. It therefore suits methods that take at least one argument and whose
        /// return type can hold a byte array.
        /// </summary>
        protected override object Invoke(MethodInfo? method, object?[]? arguments)
        {
            Sent.Add(arguments![0]!);
            return Array.Empty<byte>();
        }
    }
}
