namespace Corvel.Client.Tests.Net;

/// <summary>Two players of the real game meet in a club. Both devices and the service must agree on it all the time.</summary>
public sealed class ClubMeetingTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly GameService service;

    public ClubMeetingTests() =>
        service = new(new Game(disableAnalytics: true), Orchard.Serializer, clock) { Documents = ShippedDocuments.Read(), StateOf = Neighbour.StateOf };

    public void Dispose() => world.Dispose();

    [Fact]
    public void TwoNeighboursFindEachOther()
    {
        var (marta, agnes) = (new Neighbour(service, clock), new Neighbour(service, clock));
        marta.Found("Lamplighters");
        var changes = marta.Changes;
        var found = agnes.Await(agnes.Clubs.DiscoverAsync(new DiscoveryQueryBuilder<ClubDiscoverable>("GetByName").WithParameter("@filteredClubName", "LAMP"))).Single();
        Assert.Equal(MembershipResult.Succeeded, agnes.Await(agnes.Clubs.EnterClubAsync(agnes.Player, found.GuildId)));
        // She sits down, and is seen.
        Assert.Equal(("Leader Member", changes + 2), (RolesIn(marta), marta.Changes));

        foreach (var (who, text) in ((Neighbour, string)[])[(marta, "Come in."), (agnes, "Is there tea?"), (agnes, "And a chair?"), (marta, "Both.")])
            who.Clubs.SendChatMessage(text, CorvelLanguageCode.en_US);
        marta.Play(1);
        Assert.Equal("Come in. Is there tea? And a chair? Both.", marta.Heard);
        Assert.Equal(marta.Heard, agnes.Heard);

        // The lead goes on, and with it the key to the door.
        Assert.Equal(MembershipResult.Unauthorized, agnes.Await(agnes.Clubs.KickAsync(agnes.Player, marta.Id)));
        Assert.Equal(MembershipResult.Succeeded, marta.Await(marta.Clubs.PromoteToLeaderAsync(marta.Clubs.SharedModel!, marta.Player, agnes.Id)));
        marta.Play(1);
        Assert.Equal(("Member Leader", agnes.Id), (RolesIn(marta), marta.Clubs.ChatMessages[^1].NotificationTargetId));
        Assert.Equal(MembershipResult.Succeeded, agnes.Await(agnes.Clubs.KickAsync(agnes.Player, marta.Id)));
        marta.Play(1);
        Assert.Equal((1, false, null), (marta.Dismissals, marta.Player.IsInClub, marta.Clubs.SharedModel));
        Assert.Equal((0, "Leader"), (agnes.Dismissals, RolesIn(agnes)));
        Assert.Equal(2, agnes.Clubs.ChatMessages.Count(message => message.IsNotification));

        // She comes back the next day, and finds what was said last.
        for (var number = 1; number <= 10; number++) agnes.Clubs.SendChatMessage($"{number}", CorvelLanguageCode.en_US);
        agnes.Play(1);
        agnes = new(service, clock, agnes);
        agnes.Await(agnes.Clubs.LoadClubAsync(agnes.Player));
        Assert.Equal(["1", "2", "3", "4", "5", "6", "7", "8", "9", "10"], agnes.Clubs.ChatMessages.Where(message => !message.IsNotification).Select(message => message.Message));
        Assert.Equal(12, agnes.Clubs.ChatMessages.Count);
        Assert.Empty(service.Faults);
    }

    [Fact]
    public void WhoeverStaysLeadsTheClubAtOnce()
    {
        var (marta, agnes) = (new Neighbour(service, clock), new Neighbour(service, clock));
        marta.Found("Lamplighters");
        agnes.Await(agnes.Clubs.EnterClubAsync(agnes.Player, marta.Clubs.SharedModelId));
        marta.Await(marta.Clubs.LeaveClubAsync(marta.Player, marta.Player.ClubId));
        agnes.Play(1);
        Assert.Equal("Leader", RolesIn(agnes));
        Assert.Empty(service.Faults);
    }

    /// <summary>The leader left while nobody else was there.</summary>
    [Fact]
    public void WhoeverComesIntoAClubWithoutALeaderLeadsIt()
    {
        var (marta, agnes) = (new Neighbour(service, clock), new Neighbour(service, clock));
        marta.Found("Lamplighters");
        var club = marta.Clubs.SharedModelId;
        agnes.Await(agnes.Clubs.EnterClubAsync(agnes.Player, club));
        agnes.Quit();
        marta.Await(marta.Clubs.LeaveClubAsync(marta.Player, club));
        marta.Await(marta.Clubs.EnterClubAsync(marta.Player, club));
        Assert.Equal("Member Leader", RolesIn(marta));
        Assert.Empty(service.Faults);
    }

    /// <summary>The club comes first and its chat a moment later. Both are on their way for some frames.</summary>
    [Fact]
    public void WhoeverIsSentHomeWhileTheirClubLoadsIsToldAndCanComeAgain()
    {
        var (marta, agnes) = (new Neighbour(service, clock), new Neighbour(service, clock));
        marta.Found("Lamplighters");
        marta.Clubs.SendChatMessage("Good evening.", CorvelLanguageCode.en_US);
        for (var frames = 0; frames < 8; frames++)
        {
            Assert.Equal(MembershipResult.Succeeded, agnes.Await(agnes.Clubs.EnterClubAsync(agnes.Player, marta.Clubs.SharedModelId)));
            agnes.Play(1);
            agnes.Quit();
            agnes = new(service, clock, agnes);
            var loading = agnes.Clubs.LoadClubAsync(agnes.Player);
            for (var frame = 0; frame < frames; frame++) agnes.Play(.05);
            marta.Await(marta.Clubs.KickAsync(marta.Player, agnes.Id));
            agnes.Await(loading);
            agnes.Play(1);
            Assert.Equal((frames, "Club.Kick", false, null), (frames, agnes.Clubs.UntoldLoss, agnes.Player.IsInClub, agnes.Clubs.SharedModel));
        }
        Assert.Empty(service.Faults);
    }

    [Fact]
    public void WhoeverIsSentHomeAtTheDoorHearsItAsTheAnswer()
    {
        var (marta, agnes) = (new Neighbour(service, clock), new Neighbour(service, clock));
        marta.Found("Lamplighters");
        var entering = agnes.Clubs.EnterClubAsync(agnes.Player, marta.Clubs.SharedModelId);
        while (!marta.Clubs.SharedModel!.HasMember(agnes.Id)) marta.Play(.05);
        marta.Await(marta.Clubs.KickAsync(marta.Player, agnes.Id));
        Assert.Equal(MembershipResult.NotMember, agnes.Await(entering));
        agnes.Play(1);
        Assert.Equal((null, false, null), (agnes.Clubs.UntoldLoss, agnes.Player.IsInClub, agnes.Clubs.SharedModel));
        Assert.Empty(service.Faults);
    }

    [Fact]
    public void TheyFightOneBossAndBothArePaidTheNextDay()
    {
        var (marta, agnes) = (new Neighbour(service, clock), new Neighbour(service, clock));
        marta.Found("Lamplighters");
        agnes.Await(agnes.Clubs.EnterClubAsync(agnes.Player, marta.Clubs.SharedModelId));
        marta.CallBoss();
        marta.PrepareFight();
        agnes.PrepareFight();
        var damage = agnes.Fight() + marta.Fight();

        Assert.Equal("Leader Member", RolesIn(marta));
        var boss = agnes.Clubs.SharedModel!.Boss!;
        Assert.Equal(damage, boss.Participants.Sum(participant => participant.TotalDamage));
        Assert.Equal(damage, boss.Status!.MaxHealth * (boss.Status.TimesKilled + 1) - boss.Status.Health);

        clock.Advance(24 * 60 * 60);
        marta.Play(20);
        agnes.CallBoss();
        foreach (var neighbour in (Neighbour[])[marta, agnes])
        {
            var before = neighbour.Coins;
            neighbour.Run(new ClaimClubBossRewardsCommand(neighbour.Player));
            neighbour.Play(1);
            Assert.True(neighbour.Coins > before);
        }
        Assert.Equal("Leader Member", RolesIn(agnes));
        Assert.Empty(service.Faults);
    }

    string RolesIn(Neighbour neighbour)
    {
        neighbour.Play(1);
        neighbour.AssertIsWell();
        var club = neighbour.Clubs.SharedModel!;
        Assert.Equal(Neighbour.Write(service.SharedModels.Find<ClubSharedModel>(neighbour.Clubs.SharedModelId)!), Neighbour.Write(club));
        return string.Join(' ', club.Members.Select(member => member.Role));
    }
}
