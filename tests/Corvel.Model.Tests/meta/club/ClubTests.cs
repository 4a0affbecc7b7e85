/*
 * Checks who may change a club, who inherits the lead, what the search shows and which chat
 * messages are accepted. The constructor builds the club anew for each test case. Execute sends a
 * shared command through the serializer, runs it on the club as the sender's own device and
 * returns the services that recorded its calls. Tests then compare Roles, the collected results
 * and those calls; the chat test builds its own context, because its command is not a shared one.
 */
namespace Corvel.Model.Tests.Meta;

/// <summary>A club of three: 1 leads it, 3 was here after 2, and 9 is a stranger.</summary>
public sealed class ClubTests
{
    const long Now = 1_000_000_000;
    const long Hour = 3_600_000;

    static readonly Guid s_clubId = Guid.Parse("0f3a0000-0000-0000-0000-000000000000");

    readonly ClubSharedModel club = new() { Name = "Bakers", Description = "Bread", Badge = "Club_Badge_Loaf", ChatBrokerId = Id(50) };
    readonly JsonSerializer serializer = new();
    readonly List<MembershipResult> results = [];
    long sequence;

    public ClubTests()
    {
        club.Initialize(new(Id(1), Guid.Empty, ClubMemberRole.Leader), isOpen: true);
        foreach (var number in (int[])[2, 3])
        {
            club.Join(new(Id(number), Guid.Empty), ClubSharedModel.MaxMembers);
            // Number 2 was last there two hours ago and number 3 one hour ago, so the later
            // arrival is the one seen most recently.
            club.GetMember(Id(number)).LastLoggedInTimestamp = Now - (4 - number) * Hour;
        }
        // Exactly the 36 hours around which the limits of the replacement test are set.
        club.GetMember(Id(1)).LastLoggedInTimestamp = Now - 36 * Hour;
        // Subscribed after the joins, so the list holds just the results of the command under
        // test.
        club.OnMembershipResult += (_, result) => results.Add(result);
    }

    static Guid Id(int number) => new(number, 0, 0, new byte[8]);

    /// <summary>
    /// The eighth character of the id is the last hex digit of the number, so this is readable for
    /// numbers up to 9. Members appear in the club's own order.
    /// </summary>
    string Roles => string.Join(", ", club.Members.Select(member => $"{member.PublicId.ToString()[7]} {member.Role}"));

    /// <summary>Every copy does the same; only the sender's own one tells others.</summary>
    FakeGameServices Execute(int sender, ISharedCommand command)
    {
        var services = new FakeGameServices { Sequence = ++sequence };
        // Only what is serialized reaches the club, as it would for a command that comes from
        // another device.
        var travelled = (ISharedCommand)serializer.DeserializeWithType<object>(serializer.SerializeWithType(command))!;
        // Owner and sender are the same, which makes this the copy that publishes.
        travelled.Execute(new(Id(sender), s_clubId, club, 0, serializer, null!, null!, null!) { SenderId = Id(sender), BroxContext = services });
        return services;
    }

    /// <summary>
    /// A leader who names himself is refused as Unauthorized, while a stranger gives NotMember.
    /// Success changes the roles but not the order of the members.
    /// </summary>
    [Theory]
    [InlineData(1, 2, MembershipResult.Succeeded, "1 Member, 2 Leader, 3 Member")]
    [InlineData(1, 9, MembershipResult.NotMember, "1 Leader, 2 Member, 3 Member")]
    [InlineData(1, 1, MembershipResult.Unauthorized, "1 Leader, 2 Member, 3 Member")]
    [InlineData(2, 3, MembershipResult.Unauthorized, "1 Leader, 2 Member, 3 Member")]
    public void OnlyTheLeaderHandsOnTheLead(int sender, int newLeader, MembershipResult result, string roles)
    {
        var services = Execute(sender, new PromoteToClubLeaderSharedCommand(Now, Id(newLeader)));

        // A refusal also has to raise one result, no more and no less.
        Assert.Equal((roles, result), (Roles, Assert.Single(results)));
        Assert.Equal(result == MembershipResult.Succeeded ? 1 : 0, services.CallsOf("BrokerService.Publish").Count());
    }

    /// <summary>
    /// The leader cannot send himself away either. Nothing is published unless somebody has really
    /// gone.
    /// </summary>
    [Theory]
    [InlineData(1, 2, MembershipResult.Succeeded, "1 Leader, 3 Member")]
    [InlineData(1, 9, MembershipResult.NotMember, "1 Leader, 2 Member, 3 Member")]
    [InlineData(1, 1, MembershipResult.Unauthorized, "1 Leader, 2 Member, 3 Member")]
    [InlineData(2, 3, MembershipResult.Unauthorized, "1 Leader, 2 Member, 3 Member")]
    public void OnlyTheLeaderSendsOthersAway(int sender, int kicked, MembershipResult result, string roles)
    {
        var services = Execute(sender, new KickFromClubSharedCommand(Id(kicked), Now));

        Assert.Equal((roles, result), (Roles, Assert.Single(results)));
        Assert.Equal(result == MembershipResult.Succeeded ? 1 : 0, services.CallsOf("BrokerService.Publish").Count());
    }

    /// <summary>
    /// The leader has been away for 36 hours: a limit of just that keeps him, one millisecond less
    /// replaces him. The lead goes to 3, who was there after 2. A stranger changes nothing, even
    /// with a limit of 1.
    /// </summary>
    [Theory]
    [InlineData(2, 36 * Hour, "1 Leader, 2 Member, 3 Member")]
    [InlineData(2, 36 * Hour - 1, "1 Member, 2 Member, 3 Leader")]
    [InlineData(9, 1, "1 Leader, 2 Member, 3 Member")]
    public void ALeaderWhoStaysAwayIsReplaced(int sender, long limit, string roles)
    {
        Execute(sender, new UpdateClubLeaderSharedCommand(new ModelRef<PlayerModel>(), limit, Now));
        Assert.Equal(roles, Roles);
    }

    [Fact]
    public void AClubWithoutALeaderFindsOne()
    {
        // With the leader gone there is nobody whose absence could be measured, and the lead still
        // goes to 3, who was seen last.
        Execute(1, new LeaveGroupSharedCommand(Now));
        Execute(2, new UpdateClubLeaderSharedCommand(new ModelRef<PlayerModel>(), Hour, Now));
        Assert.Equal("2 Member, 3 Leader", Roles);
    }

    /// <summary>
    /// The replacement name is made of "Club " and the first three characters of the club's id,
    /// here 0f3, and the description becomes empty. Any other outcome leaves both as they were.
    /// </summary>
    [Theory]
    [InlineData(1, ProfanityStatus.Profane, "Club 0f3", "")]
    [InlineData(1, ProfanityStatus.Unchecked, "Bakers", "Bread")]
    [InlineData(2, ProfanityStatus.Profane, "Bakers", "Bread")]
    public void OnlyTheLeaderCanHaveTheNameTakenAway(int sender, ProfanityStatus status, string name, string description)
    {
        Execute(sender, new UpdateClubNameProfanityStatusSharedCommand(status));
        Execute(sender, new UpdateClubDescriptionProfanityStatusSharedCommand(status));
        Assert.Equal((name, description), (club.Name, club.Description));
    }

    [Theory]
    [InlineData(Hour - 1, 3)]
    [InlineData(Hour, 1)]
    public void TheSearchShowsWhoIsThere(long later, int active)
    {
        // Both are seen at Now and the leader later. After an hour less a millisecond all three
        // count as active, after a full hour just the leader does.
        foreach (var number in (int[])[2, 3])
            Execute(number, new UpdateClubMemberActivitySharedCommand(Id(number), Now));
        var services = Execute(1, new UpdateClubMemberActivitySharedCommand(Id(1), Now + later));

        // Arguments of another shape leave the record null, and the next line then fails the test.
        var (id, record) = services.CallsOf("DiscoveryService.SaveDiscoverable").Single() is [var savedId, ClubDiscoverable saved] ? (savedId, saved) : default;
        Assert.Equal((s_clubId.ToString(), "BAKERS", 3, active), (id, record!.SearchName, record.MemberCount, record.ActiveMembers));
    }

    /// <summary>
    /// Blanks alone are no message, but blanks around a word do no harm. The limit lies between
    /// 1000, which is taken, and 1001.
    /// </summary>
    [Theory]
    [InlineData(" \t ", false)]
    [InlineData(" Hello ", true)]
    [InlineData("{1000}", true)]
    [InlineData("{1001}", false)]
    public void AChatMessageHasOneToAThousandLetters(string text, bool isTaken)
    {
        // A number in braces stands for that many letters, which keeps the long cases short.
        if (text[0] == '{') text = new('a', int.Parse(text.Trim('{', '}')));
        var services = new FakeGameServices();
        var context = new ModelCommandContext(Id(1), null!, null!, null!, serializer, null!, null!) { BroxContext = services };
        var command = new SendClubChatMessageCommand { ChatBrokerId = Id(50), Message = text };

        // A refusal shows itself as an exception, and nothing may have been published by then.
        Assert.Equal(isTaken, Record.Exception(() => command.Execute(context)) is null);
        Assert.Equal(isTaken ? 1 : 0, services.CallsOf("BrokerService.Publish").Count());
    }
}
